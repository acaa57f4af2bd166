/*
 * Lists the sales still to be billed, grouped by buyer and day, and below them the bills already
 * made for the chosen day. The day and the switch for all days decide what is loaded for the upper
 * list; the lower one goes by the day alone. Each group becomes a BuyerRow, which previews and
 * makes its bill, and a line in the lower list opens the bill it stands for.
 */
import { StyleSheet, Text } from 'react-native'
import { todayIso } from '#/billing/calendarDay'
import { formatPaise } from '#/billing/units'
import { Answer } from '#/desks/kit/Answer'
import { DatePick } from '#/desks/kit/DatePick'
import { Lines } from '#/desks/kit/Lines'
import { useAside } from '#/desks/kit/useAside'
import { useOpenBill } from '#/desks/kit/useOpenBill'
import { useVisitDay } from '#/desks/kit/useVisitDay'
import { useVisitState } from '#/desks/kit/useVisitState'
import { listMandiSales, mandiSummary } from '#/desks/mandi/client'
import { billedInvoices, buyerDays } from '#/desks/mandi/rules/buyerDays'
import { tr, trc, trf } from '#/i18n/tr'
import { EmptyState } from '#/ui/compact/EmptyState'
import { fmtDay } from '#/ui/doc/fmtDay'
import { Note } from '#/ui/doc/Note'
import { Section } from '#/ui/doc/Section'
import type { DocTag } from '#/ui/doc/Tag'
import { dotted } from '#/ui/dotted'
import { GuideAnchor } from '#/ui/page/GuideAnchor'
import { useLoad } from '#/ui/page/useLoad'
import { ToggleLine } from '#/ui/signin/ToggleLine'
import { fonts, textSize, useTheme } from '#/ui/theme/theme'
import { BuyerRow } from './BuyerRow'
import { EarlierSales } from './EarlierSales'

/**
 * Only a draft is marked as waiting; every other status, cancelled included, counts as done. A
 * status without a label of its own is shown as it came.
 */
const tagOf = (status: string): DocTag => {
  // Put together at each call so that the words are translated when the tag is drawn, not once
  // when the module loads.
  const label = { DRAFT: tr('Draft'), ISSUED: tr('Issued'), CANCELLED: tr('Cancelled') }
  return {
    label: new Map(Object.entries(label)).get(status) ?? status,
    tone: status === 'DRAFT' ? 'wait' : 'done',
  }
}

/** One bill for each buyer and day on which he bought. */
export function BuyerBills({ onCharges }: { onCharges: () => void }) {
  const openBill = useOpenBill()
  const [day, setDay] = useVisitDay('bill day')
  const [isAll, setAll] = useVisitState('every bill day', () => false)
  // With all days on, the day is left out of the request and the key becomes an empty text.
  // Picking another day then does not load this list again, while turning the switch either way
  // does.
  const unbilled = useLoad(
    () => listMandiSales({ status: 'unbilled', ...(!isAll && { day }) }),
    [isAll ? '' : day],
  )
  // Keeps to the chosen day even while the list above covers all days.
  const billed = useLoad(() => listMandiSales({ status: 'billed', day }), [day])
  // The summary may not be there, and then the hint about earlier sales is simply not drawn. It is
  // also hidden when all days are on, as those sales are then in the list already, and when the
  // count of earlier sales is 0.
  const earlier = useAside(mandiSummary)?.unbilled
  return (
    <>
      <Note>
        {tr(
          "Each buyer's sales of a day become one bill: the produce at the auction rate, then your commission, market fee, hamali and weighing. Check it and issue it.",
        )}
      </Note>
      <DatePick
        label={tr('Sale day')}
        value={day}
        // The switch below is for every day.
        onChange={(next) => setDay(next || todayIso())}
      />
      <ToggleLine value={isAll} onChange={setAll} style={styles.toggle}>
        <Text style={[styles.every, { color: useTheme().textPrimary }]}>
          {tr('All days not yet billed')}
        </Text>
      </ToggleLine>
      {!isAll && earlier && earlier.earlierSales > 0 && (
        <EarlierSales unbilled={earlier} onShow={() => setAll(true)} />
      )}
      <GuideAnchor id="mandi.bills">
        <Section>{tr('To bill')}</Section>
        <Answer load={unbilled} rows={3}>
          {({ items }) =>
            items.length === 0 ? (
              <EmptyState
                title={
                  isAll
                    ? tr('Every sale is billed.')
                    : trf('Every sale of {0} is billed.', fmtDay(day))
                }
                body={tr('Open a lot from Arrivals and sell it to a buyer at the auction rate.')}
              />
            ) : (
              buyerDays(items).map((group) => (
                <BuyerRow
                  // A preview stands only for the sales that it was made of.
                  key={[group.contactId, group.day, group.count, group.valuePaise].join('|')}
                  contactId={group.contactId}
                  name={dotted([group.buyerName, isAll && fmtDay(group.day)])}
                  count={group.count}
                  day={group.day}
                  onCharges={onCharges}
                />
              ))
            )
          }
        </Answer>
      </GuideAnchor>
      <Section>{trc('sale', 'Billed')}</Section>
      <Answer load={billed} rows={2}>
        {({ items }) => (
          <Lines
            items={billedInvoices(items)}
            none={`${tr('No bills for this day yet.')} ${tr("Make the buyer's bill as a draft to check and issue")}`}
            lineOf={({ id, invoiceNumber, buyerName, totalPaise, status }) => ({
              title: invoiceNumber ?? tr('Draft bill'),
              sub: buyerName,
              right: formatPaise(totalPaise),
              tag: tagOf(status),
              onPress: () => openBill(id, status),
            })}
          />
        )}
      </Answer>
    </>
  )
}

const styles = StyleSheet.create({
  toggle: { marginBottom: 8 },
  every: { fontFamily: fonts.medium, fontSize: textSize.body },
})
