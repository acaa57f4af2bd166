/*
 * Lists the pattis by status and is where a new one is begun. Picking a farmer goes straight to
 * the caller, as does opening a row. The chosen status drives the paged load, whose further pages
 * are fetched by the button under the list.
 */
import { formatPaise } from '#/billing/units'
import { Answer } from '#/desks/kit/Answer'
import { Lines } from '#/desks/kit/Lines'
import { useVisitState } from '#/desks/kit/useVisitState'
import { listMandiPattis } from '#/desks/mandi/client'
import { pattiTag } from '#/desks/mandi/rules/pattiTag'
import type { PattiRow } from '#/desks/mandi/types/pattis'
import { CustomerField } from '#/documents/parts/CustomerField'
import { tr, trc } from '#/i18n/tr'
import { EmptyState } from '#/ui/compact/EmptyState'
import { Btn } from '#/ui/doc/Btn'
import { Chips } from '#/ui/doc/Chips'
import { fmtDay } from '#/ui/doc/fmtDay'
import { Note } from '#/ui/doc/Note'
import { Section } from '#/ui/doc/Section'
import { dotted } from '#/ui/dotted'
import { GuideAnchor } from '#/ui/page/GuideAnchor'
import { usePages } from '#/ui/page/usePages'
import { PayoutCard } from '../bills/PayoutCard'

interface PattiListProps {
  onOpen: (id: string) => void
  /** Makes a patti for him. */
  onFarmer: (farmerId: string) => void
}

/**
 * The filter's own words, not those of a row: here it is 'cancelled', while a row's status reads
 * 'CANCELLED'. Apart from 'all', they are sent to the server as they stand.
 */
type Status = 'all' | 'due' | 'paid' | 'cancelled'

/**
 * A cancelled patti leaves out what is still to pay, since the last part is then false. The sale
 * value here is the gross; the net stands on the right of the row.
 */
function subOf({ pattiDate, farmerVillage, grossPaise, duePaise, status }: PattiRow): string {
  return dotted([
    fmtDay(pattiDate),
    farmerVillage,
    `${tr('Sale value')} ${formatPaise(grossPaise)}`,
    status !== 'CANCELLED' && `${tr('Still to pay')} ${formatPaise(duePaise)}`,
  ])
}

export function PattiList({ onOpen, onFarmer }: PattiListProps) {
  // Held under the name 'pattis' and starting at 'all'.
  const [status, setStatus] = useVisitState<Status>('pattis', () => 'all')
  // 'all' is no status to the server, so it is sent as an empty filter: 'due' asks with { status:
  // 'due' }, 'all' with {}. The status is given a second time as the last argument because the
  // page reader depends on it; a filter added later would have to be named there too.
  const load = usePages((page) => listMandiPattis(status === 'all' ? {} : { status }, page), status)
  return (
    <>
      <Note>
        {tr(
          "The farmer's sale account: what his lots sold for, your commission, hamali and market fee, the advance recovered, and what you pay him.",
        )}
      </Note>
      <GuideAnchor id="mandi.newPatti" style={{ marginBottom: 16 }}>
        <Section>{tr('+ Make a patti')}</Section>
        <CustomerField
          side="VENDOR"
          farmer
          value={null}
          onChange={({ serverId }) => onFarmer(serverId)}
        />
      </GuideAnchor>
      <PayoutCard />
      <Chips
        options={[
          ['all', tr('All')],
          ['due', trc('patti', 'To pay')],
          ['paid', tr('Paid')],
          ['cancelled', tr('Cancelled')],
        ]}
        value={status}
        onChange={setStatus}
      />
      <Answer load={load}>
        {({ items }) =>
          items.length === 0 ? (
            <EmptyState
              title={tr('No pattis here')}
              body={tr(
                "Once a farmer's lots are sold, make his patti: it says what he gets and is paid from here.",
              )}
            />
          ) : (
            <Lines
              items={items}
              none=""
              lineOf={(patti) => ({
                title: `${patti.number} · ${patti.farmerName || '—'}`,
                sub: subOf(patti),
                right: formatPaise(patti.netPaise),
                tag: pattiTag(patti),
                // Opens by the patti's id; the number in the title is only for reading.
                onPress: () => onOpen(patti.id),
              })}
            >
              {load.hasMore && (
                <Btn kind="ghost" label={tr('Show more')} onPress={() => void load.more()} />
              )}
            </Lines>
          )
        }
      </Answer>
    </>
  )
}
