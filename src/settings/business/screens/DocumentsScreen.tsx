/*
 * Lists the shop's licences in an urgent and an ordinary group, and swaps the whole list for a
 * form while one is being added or changed. A single opening value decides which of the two is
 * drawn and what the form begins with. A save sets the banner, closes its own form and reloads the
 * list. Registration numbers from the business profile are offered as well, until a recorded
 * licence bears the same number.
 */
import { useState } from 'react'
import { Pressable } from 'react-native'
import { shopRegistrations } from '#/billing/shopRegistrations'
import { tr } from '#/i18n/tr'
import { Card } from '#/ui/compact/Card'
import { DoneNote } from '#/ui/compact/DoneNote'
import { Foot } from '#/ui/compact/Foot'
import { Label } from '#/ui/compact/Label'
import { Note } from '#/ui/compact/Note'
import { Screen } from '#/ui/compact/Screen'
import { ScreenState } from '#/ui/compact/ScreenState'
import { Plus } from '#/ui/icons/Plus'
import { useLoadOnline } from '#/ui/page/useLoadOnline'
import { useTheme } from '#/ui/theme/theme'
import { useBackGuard } from '#/shell/backGuards'
import { type BusinessDocument, listDocuments } from '../documents/client'
import type { LicenceSeed } from '../documents/rules/licenceForm'
import { runsBusiness } from '../rules/roles'
import { useBusiness } from '../useBusiness'
import { AddDocument } from './licences/AddDocument'
import { ProfileLicences } from './licences/ProfileLicences'
import { Row, toneOf } from './licences/Row'

interface DocumentsScreenProps {
  onBack: () => void
  onPrivacy?: (() => void) | undefined
}

/** Each opening of the form is another one: a late answer to an older closes nothing. */
interface Opening {
  /**
   * With neither field set the form opens blank; a seed begins a new licence from one of the
   * shop's registrations.
   */
  editing?: BusinessDocument
  seed?: LicenceSeed
}

/**
 * Evens out case and outer spaces before numbers are compared: " ab12 " and "AB12" are the same.
 * Spaces inside a number still count, and a missing number becomes an empty text.
 */
const plain = (number: string | null | undefined): string => (number ?? '').trim().toUpperCase()

/** The shop's own licences and certificates, with those first that end soon. */
export function DocumentsScreen({ onBack, onPrivacy }: DocumentsScreenProps) {
  const t = useTheme()
  const { online, data: documents, error, reload } = useLoadOnline(listDocuments, [])
  const business = useBusiness()
  const [opening, setOpening] = useState<Opening | null>(null)
  const [banner, setBanner] = useState('')
  const closeForm = () => setOpening(null)
  // Nobody types a whole licence that the server then refuses.
  const mayChange = !business || runsBusiness(business)
  // Stands before the early return because hooks must run in the same order on every render. It
  // takes effect only while a form is open.
  useBackGuard(opening !== null, closeForm)
  if (opening) {
    // A new licence has no id, so the search in the list finds nothing and the form gets no record
    // to edit.
    const { editing, seed } = opening
    return (
      <AddDocument
        // Whoever opens a licence right after a change sees it as it is by now.
        editing={documents?.find(({ id }) => id === editing?.id) ?? editing}
        seed={seed}
        online={online}
        mayChange={mayChange}
        onPrivacy={onPrivacy}
        onBack={closeForm}
        onSaved={(_, words) => {
          setBanner(words)
          // Compares the objects themselves. If the form was closed and opened again before the
          // answer came, the newer opening stays, while the banner and the reload still follow
          // from the save.
          setOpening((now) => (now === opening ? null : now))
          void reload()
        }}
      />
    )
  }

  // Missing documents count as an empty list here, but the empty message further down asks for a
  // loaded list of length 0 and a known business, so it cannot appear while either is still
  // unknown.
  const listed = documents ?? []
  const recorded = new Set(listed.map(({ documentNumber }) => plain(documentNumber)))
  // If the profile has the number AB12 and a licence is recorded as "ab12", the registration drops
  // out of the offers.
  const registrations = shopRegistrations(business).filter(
    ([, number]) => !recorded.has(plain(number)),
  )
  // Expired and soon expiring licences share one group, and each group keeps the order in which
  // the list arrived.
  const isUrgent = ({ status }: BusinessDocument) =>
    status === 'EXPIRED' || status === 'EXPIRING_SOON'
  const urgent = listed.filter(isUrgent)
  const others = listed.filter((document) => !isUrgent(document))
  // Opening a row needs a connection but no right to change: the form is told of mayChange, so
  // others can still look at a licence.
  const rows = (shown: readonly BusinessDocument[]) => (
    <Card flush style={{ marginBottom: 18 }}>
      {shown.map((document, at) => (
        <Row
          key={document.id}
          d={document}
          i={at}
          t={t}
          tone={(status) => toneOf(t, status)}
          onPress={online ? () => setOpening({ editing: document }) : undefined}
        />
      ))}
    </Card>
  )
  const add = () => setOpening({})
  // Governs the plus button, the action of the empty list and the offers from the profile alike.
  // While the business is still unknown, mayChange counts as true.
  const mayAdd = online && mayChange
  // An error takes the list's place only when nothing has been loaded. After a failed reload the
  // rows stay, and offline the note explains the state instead of an error.
  return (
    <Screen
      title={tr('Licences')}
      onBack={onBack}
      online={online}
      right={
        mayAdd && (
          <Pressable role="button" aria-label={tr('Add a licence')} hitSlop={12} onPress={add}>
            <Plus c={t.accentInk} s={20} />
          </Pressable>
        )
      }
    >
      <DoneNote text={banner} onPress={() => setBanner('')} />
      {!online && (
        <Note>
          {tr('Your licences are kept on the server, not on this phone. Reconnect to see them.')}
        </Note>
      )}
      <ScreenState
        loading={online && !documents && !error}
        error={online && !documents ? error : undefined}
        onRetry={() => void reload()}
        isEmpty={documents?.length === 0 && business !== undefined && registrations.length === 0}
        empty={{
          title: tr('No licences recorded'),
          body: tr(
            'Add your GST registration, trade licence or shop licence and Orvanta will warn you before each one expires.',
          ),
          ...(mayAdd && { actionLabel: tr('Add a licence'), onAction: add }),
        }}
      >
        {registrations.length > 0 && (
          <ProfileLicences
            registrations={registrations}
            onAdd={mayAdd ? (seed) => setOpening({ seed }) : undefined}
          />
        )}
        {urgent.length > 0 && (
          <>
            <Label>{tr('NEEDS ATTENTION')}</Label>
            {rows(urgent)}
          </>
        )}
        {others.length > 0 && (
          <>
            <Label>{tr('ALL LICENCES')}</Label>
            {rows(others)}
          </>
        )}
        {listed.length > 0 && (
          <Foot style={{ marginTop: 0 }}>
            {tr(
              'Tap a licence to renew its date, attach a scan or remove it. Scans are kept privately on the server and open through a short-lived link.',
            )}
          </Foot>
        )}
      </ScreenState>
    </Screen>
  )
}
