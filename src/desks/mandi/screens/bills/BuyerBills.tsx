import { useState } from 'react'
import { StyleSheet, Text } from 'react-native'
import { todayIso } from '#/billing/calendarDay'
import { formatPaise } from '#/billing/units'
import { tr, trc, trf } from '#/i18n/tr'
import { ScreenState } from '#/ui/compact/ScreenState'
import { fmtDay } from '#/ui/doc/fmtDay'
import { Note } from '#/ui/doc/Note'
import { Section } from '#/ui/doc/Section'
import type { DocTag } from '#/ui/doc/Tag'
import { dotted } from '#/ui/dotted'
import { DatePick } from '#/ui/form/DatePick'
import { FormLabel } from '#/ui/form/FormLabel'
import { GuideAnchor } from '#/ui/page/GuideAnchor'
import { useLoad } from '#/ui/page/useLoad'
import { ToggleLine } from '#/ui/signin/ToggleLine'
import { fonts, textSize, useTheme } from '#/ui/theme/theme'
import { useReloadOnceSent } from '#/desks/retail/parts/useReloadOnceSent'
import { listMandiSales, mandiSummary } from '#/desks/mandi/client'
import { Line } from '#/desks/mandi/parts/Line'
import { billedInvoices, buyerDays } from '#/desks/mandi/rules/buyerDays'
import { BuyerRow } from './BuyerRow'
import { EarlierSales } from './EarlierSales'

const tagOf = (status: string): DocTag => {
  const label = { DRAFT: tr('Draft'), ISSUED: tr('Issued'), CANCELLED: tr('Cancelled') }
  return {
    label: new Map(Object.entries(label)).get(status) ?? status,
    tone: status === 'DRAFT' ? 'wait' : 'done',
  }
}

/** One bill for each buyer and day on which he bought. */
export function BuyerBills({ onBill }: { onBill: (invoiceId: string) => void }) {
  const [day, setDay] = useState(() => todayIso())
  const [isAll, setAll] = useState(false)
  const unbilled = useLoad(
    () => listMandiSales({ status: 'unbilled', ...(!isAll && { day }) }),
    [isAll ? '' : day],
  )
  const billed = useLoad(() => listMandiSales({ status: 'billed', day }), [day])
  const summary = useLoad(mandiSummary, [])
  // A sale that waited on the phone is to be billed, too.
  useReloadOnceSent(unbilled.reload)
  useReloadOnceSent(summary.reload)
  const earlier = summary.data?.unbilled

  const groups = buyerDays(unbilled.data?.items ?? [])
  const invoices = billedInvoices(billed.data?.items ?? [])
  function onMade(invoiceId: string): void {
    for (const load of [unbilled, billed, summary]) void load.reload()
    onBill(invoiceId)
  }
  return (
    <>
      <Note>
        {tr(
          "Each buyer's sales of a day become one bill: the produce at the auction rate, then your commission, market fee, hamali and weighing. Check it and issue it.",
        )}
      </Note>
      <FormLabel>{tr('Sale day')}</FormLabel>
      <DatePick
        name=""
        label={tr('Sale day')}
        hint={tr('Sale day')}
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
        <ScreenState
          loading={!unbilled.data && !unbilled.error}
          error={unbilled.error}
          skeletonRows={3}
          onRetry={() => void unbilled.reload()}
          isEmpty={groups.length === 0}
          empty={{
            title: isAll
              ? tr('Every sale is billed.')
              : trf('Every sale of {0} is billed.', fmtDay(day)),
            body: tr('Open a lot from Arrivals and sell it to a buyer at the auction rate.'),
          }}
        >
          {groups.map((group) => (
            <BuyerRow
              // A preview stands only for the sales that it was made of.
              key={[group.contactId, group.day, group.count, group.valuePaise].join('|')}
              contactId={group.contactId}
              name={dotted([group.buyerName, isAll && fmtDay(group.day)])}
              count={group.count}
              day={group.day}
              onMade={onMade}
            />
          ))}
        </ScreenState>
      </GuideAnchor>
      <Section>{trc('sale', 'Billed')}</Section>
      <ScreenState
        loading={!billed.data && !billed.error}
        error={billed.error}
        skeletonRows={2}
        onRetry={() => void billed.reload()}
        isEmpty={invoices.length === 0}
        empty={{
          title: tr('No bills for this day yet.'),
          body: tr("Make the buyer's bill as a draft to check and issue"),
        }}
      >
        {invoices.map((invoice) => (
          <Line
            key={invoice.id}
            title={invoice.invoiceNumber ?? tr('Draft bill')}
            sub={invoice.buyerName}
            right={formatPaise(invoice.totalPaise)}
            tag={tagOf(invoice.status)}
            onPress={() => onBill(invoice.id)}
          />
        ))}
      </ScreenState>
    </>
  )
}

const styles = StyleSheet.create({
  toggle: { marginBottom: 8 },
  every: { fontFamily: fonts.medium, fontSize: textSize.body },
})
