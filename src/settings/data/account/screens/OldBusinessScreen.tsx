/*
 * Lists the deleted businesses that the owner of the open shop may have restored into it, and
 * sends the request to support. The archives load only with the right role and a connection.
 * Asking goes from a card through `confirm`, which puts the question, to `ask`, which sends the
 * request and reloads the list. Nothing is restored here: the request waits for support, and its
 * state comes back with the archive.
 */
import { tr } from '#/i18n/tr'
import { alert } from '#/platform/alert'
import { useConnection } from '#/store/useConnection'
import { TradeSkeleton } from '#/trade/parts/TradeSkeleton'
import { shortDate } from '#/ui/dates'
import { Row } from '#/ui/form/Row'
import { Body } from '#/ui/page/Body'
import { Btn } from '#/ui/page/Btn'
import { Card } from '#/ui/page/Card'
import { Note } from '#/ui/page/Note'
import { Page } from '#/ui/page/Page'
import { useBooking } from '#/ui/page/useBooking'
import { useLoad } from '#/ui/page/useLoad'
import {
  archiveName,
  canAsk,
  mayRestoreArchive,
  requestText,
} from '#/settings/account/rules/archives'
import { useBusiness } from '#/settings/business/useBusiness'
import { whyNotLoaded } from '#/settings/team/whyNotLoaded'
import { notDone } from '#/settings/data/notDone'
import { type ArchivedBusiness, askRestore, myArchives } from '../client'

/** Deleted businesses of this owner, and the way to get one back. */
export function OldBusinessScreen({ onBack }: { onBack: () => void }) {
  const business = useBusiness()
  const { online } = useConnection()
  // Three answers: true, false, or null while the shop is not known. The refusal tests for
  // `false`, so an owner does not see it during loading.
  const mayAsk = business ? mayRestoreArchive(business.role) : null
  const asks = mayAsk === true && online
  // Without a loader nothing is requested. `asks` is also the dependency, so the list is fetched
  // when the connection returns or the role becomes known.
  const { data, error, loading, reload } = useLoad(asks ? myArchives : null, [asks])
  const { running: asking, book } = useBooking({
    form: 'old business',
    why: notDone,
    failed: tr('Could not send the request'),
  })

  async function ask(archiveId: string, shopId: string): Promise<void> {
    // The step names the archive being asked for. Each card compares its own id with `asking`, so
    // the spinner appears on the one that was pressed.
    const isAsked = await book((keyed) => askRestore(archiveId, shopId, keyed), {
      step: archiveId,
    })
    // Reloads only after success, so that the card shows the new request; after a failure the list
    // is unchanged and still allows another try.
    if (isAsked) await reload()
  }

  const confirm = ({ id }: ArchivedBusiness) => {
    if (!business?.id) return
    // Held from the moment of the question, so the answer applies to the shop that the person was
    // asked about even if another render has happened since.
    const shopId = business.id
    alert(
      tr('Bring it back into this shop?'),
      tr(
        'Kelmora support checks your request first. Once approved, your categories, items, services, parties and old bills come back into this shop. The old bills are read-only.',
      ),
      [
        { text: tr('Cancel'), style: 'cancel' },
        { text: tr('Ask support'), onPress: () => void ask(id, shopId) },
      ],
    )
  }

  return (
    <Page
      title={tr('Bring back my old business')}
      sub={tr('Needs an internet connection')}
      onBack={onBack}
    >
      <Body style={{ marginBottom: 14 }}>
        {tr(
          'When a business is deleted, its books are packed into a private, encrypted archive in India and kept until the law allows them to be erased. Until then you can ask Kelmora support to bring the old business back into this shop.',
        )}
      </Body>
      {mayAsk === false && (
        <Note tone="warning">
          {tr('Only the owner of this shop can ask for an old business back.')}
        </Note>
      )}
      {mayAsk && !online && (
        <Note tone="warning">
          {tr('This needs the internet. Connect, then come back — nothing has changed.')}
        </Note>
      )}
      {(business === undefined || (asks && loading && !data)) && <TradeSkeleton />}
      {asks && error ? <Note tone="warning">{whyNotLoaded(error, tr('the archive'))}</Note> : null}
      {asks && !error && data?.items.length === 0 && (
        <Note>{tr('No deleted business of yours is waiting in the archive.')}</Note>
      )}
      {data?.items.map((archive) => (
        <Archive
          key={archive.id}
          archive={archive}
          shopId={business?.id}
          isAsking={asking === archive.id}
          onAsk={() => confirm(archive)}
        />
      ))}
    </Page>
  )
}

interface ArchiveProps {
  archive: ArchivedBusiness
  /**
   * The shop now open, not the deleted one. The text of a request depends on it as well as on the
   * request, and it is undefined until the shop has loaded.
   */
  shopId: string | undefined
  isAsking: boolean
  onAsk: () => void
}

/**
 * One deleted business with its dates, the years it holds and the state of any request. Optional
 * parts drop out: no GSTIN means no row, and an empty list of years shows a dash.
 */
function Archive({ archive, shopId, isAsking, onAsk }: ArchiveProps) {
  const { gstin, deletedAt, financialYears, expiresAt, request } = archive
  // Decides the colour of the note and nothing else: a rejected or failed request is shown as a
  // warning, any other state in the accent colour. Whether the button appears is left to `canAsk`.
  const isOver = request?.status === 'REJECTED' || request?.status === 'FAILED'
  return (
    <Card>
      <Body strong>{archiveName(archive)}</Body>
      {gstin ? <Row label={tr('GSTIN')} value={gstin} /> : null}
      <Row label={tr('Deleted on')} value={shortDate(deletedAt)} />
      <Row label={tr('Years available')} value={financialYears.join(', ') || '—'} />
      <Row label={tr('Kept until')} value={shortDate(expiresAt)} />
      {request && <Note tone={isOver ? 'warning' : 'accent'}>{requestText(request, shopId)}</Note>}
      {canAsk(archive) && (
        <Btn label={tr('Ask to bring it back into this shop')} busy={isAsking} onPress={onAsk} />
      )}
    </Card>
  )
}
