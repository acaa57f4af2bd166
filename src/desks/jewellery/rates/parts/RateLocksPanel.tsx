/*
 * Lists the rates held for customers, and lets whoever runs the shop hold a new one or let one go.
 * Register reads and lays out the list; this code supplies the form for adding, the look of an
 * entry and the button that releases it. One permission, read at the top, governs both adding and
 * releasing.
 */
import { todayIso } from '#/billing/calendarDay'
import { formatPaise } from '#/billing/units'
import { Boxes } from '#/desks/kit/Boxes'
import { DatePick } from '#/desks/kit/DatePick'
import { DeedButton } from '#/desks/kit/DeedButton'
import { Entry } from '#/desks/kit/Entry'
import { FormFoot } from '#/desks/kit/FormFoot'
import { Register } from '#/desks/kit/Register'
import { useDeskForm } from '#/desks/kit/useDeskForm'
import { CustomerField } from '#/documents/parts/CustomerField'
import { tr, trf, trk } from '#/i18n/tr'
import { BtnRow } from '#/ui/doc/BtnRow'
import { fmtDay } from '#/ui/doc/fmtDay'
import { KV } from '#/ui/doc/KV'
import { Note } from '#/ui/doc/Note'
import { Body } from '#/ui/page/Body'
import { metalWord } from '#/desks/jewellery/rules/rateRows'
import { useRunsIt } from '#/settings/team/useMaySave'
import { getRateLocks, type RateLock } from '#/trade/jewels/client'
import { holdRate, releaseRate } from '../client'
import { HELD_RATE } from '../rules/boxes'

/**
 * The keys come from the lock's own type, so a new status will not compile until it has words
 * here. The words are marked with trk and translated by tr when an entry is drawn.
 */
const STATUS: Readonly<Record<RateLock['status'], string>> = {
  OPEN: trk('Held'),
  USED: trk('Used on a bill'),
  CANCELLED: trk('Let go'),
  EXPIRED: trk('Ran out'),
}

/** Rates that were promised to customers who paid an advance. */
export function RateLocksPanel() {
  // Without the right, the add property is left out altogether and a note says who can hold a
  // rate. The list itself can still be read.
  const maySet = useRunsIt()
  return (
    <Register
      read={() => getRateLocks()}
      offline={tr('Held rates need the internet.')}
      top={
        <>
          <Body>
            {tr(
              "Hold today's board rate for a customer who pays an advance. Until the last day, their bill for that metal and purity is priced at the lower of the held rate and the day's rate.",
            )}
          </Body>
          {!maySet && <Note>{tr('Only the owner or an admin can hold a rate.')}</Note>}
        </>
      }
      {...(maySet && { add: { label: tr('Hold a rate'), form: <HoldRate /> } })}
      empty={{
        title: tr('No held rates'),
        body: tr('Hold the rate when a customer books a piece and pays an advance.'),
      }}
      renderEntry={(lock) => <Lock key={lock.id} lock={lock} maySet={maySet} />}
    />
  )
}

/**
 * Names what the rate is for, such as 'Gold 22K', both in the list and in the message after a rate
 * is held.
 */
const metalOf = ({ metal, purity }: RateLock): string => `${tr(metalWord(metal))} ${purity}`

/**
 * Only an open lock has the button to let it go; used, cancelled and expired ones are just shown.
 * The question names the rate and the customer, because holding again would take the rate of that
 * day and not this one.
 */
function Lock({ lock, maySet }: { lock: RateLock; maySet: boolean }) {
  const { id, customerName, ratePerGramPaise, validTill, status } = lock
  const rate = formatPaise(ratePerGramPaise)
  return (
    <Entry item={lock} name={customerName ?? '—'} what={metalOf(lock)}>
      <KV label={tr('Rate a gram')} value={rate} />
      <KV label={tr('Held till')} value={fmtDay(validTill)} />
      <KV label={tr('Status')} value={tr(STATUS[status])} />
      {maySet && status === 'OPEN' && (
        <BtnRow>
          <DeedButton
            label={tr('Let go')}
            asks={trf(
              '{0} is no longer held for {1}. To hold a rate again takes that of the day.',
              rate,
              customerName ?? '—',
            )}
            sends={`DELETE /jewellery/rate-locks/${id}`}
            doing={tr('hold rates')}
            send={(keyed) => releaseRate(id, keyed)}
          />
        </BtnRow>
      )}
    </Entry>
  )
}

/**
 * Asks for the customer, metal, purity and last day, with 22K filled in at the start. The last day
 * cannot be before today. No box asks for a rate, since the server takes it from the board.
 */
function HoldRate() {
  const form = useDeskForm({
    sends: 'POST /jewellery/rate-locks',
    record: 'new',
    fields: HELD_RATE,
    start: { purity: '22K' },
    doing: tr('hold rates'),
    // The request wants the customer's id on the server, so the picked customer is split off and
    // replaced by contactId; the other fields go as they are.
    send: ({ customer, ...lock }, keyed) =>
      holdRate({ ...lock, contactId: customer.serverId }, keyed),
    // Built from the server's answer, so it shows the rate that was really held, even if the board
    // changed while the form was open.
    tell: (lock) =>
      [lock.customerName, metalOf(lock), formatPaise(lock.ratePerGramPaise)].join(', '),
  })
  const customer = form.of('customer')
  return (
    <>
      <CustomerField value={customer.value} onChange={customer.onChange} />
      <Boxes of={form} names={['metal', 'purity']} />
      <DatePick {...form.of('validTill')} min={todayIso()} />
      <FormFoot form={form} label={tr("Hold today's rate")} />
    </>
  )
}
