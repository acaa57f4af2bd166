/*
 * Shows the entry of a supplier's bill and, once it is saved, the steps that follow. A single
 * useNewBill call holds the state, and its result goes whole to the form, to the side panel with
 * the totals and the save button, and to the sheets over the page, so an edit made in one shows in
 * the others on the next render. While `saved` is null the form and side panel stand. When it
 * holds a bill, they give way to the stock step and the saved view.
 */
import { StyleSheet, View } from 'react-native'
import { formatPaise, paiseToInput } from '#/billing/units'
import { ProjectCharge } from '#/desks/projects/parts/ProjectCharge'
import { tr, trf } from '#/i18n/tr'
import { Fold } from '#/masters/items/form/sections/Fold'
import { ChipWrap } from '#/masters/items/parts/ChipWrap'
import { useTemplate } from '#/trade/useTemplate'
import { Words } from '#/ui/Words'
import { AddButton } from '#/ui/doc/AddButton'
import { Btn } from '#/ui/doc/Btn'
import { Card } from '#/ui/doc/Card'
import { Chip } from '#/ui/doc/Chip'
import { DocFrame } from '#/ui/doc/DocFrame'
import { KV } from '#/ui/doc/KV'
import { Note } from '#/ui/doc/Note'
import { Section } from '#/ui/doc/Section'
import { useAskedBack } from '#/ui/page/useAskedBack'
import {
  offersServicePurchase,
  SERVICE_PURCHASES,
} from '#/documents/purchases/rules/servicePurchases'
import { CannotSave } from '#/settings/team/parts/CannotSave'
import { ChargesPart } from '../parts/ChargesPart'
import { DatesPart } from '../parts/DatesPart'
import { GstPart } from '../parts/GstPart'
import { ForTheShop } from '../parts/ForTheShop'
import { NameTheLorry } from '../parts/NameTheLorry'
import { NoStock } from '../parts/NoStock'
import { PaidPart } from '../parts/PaidPart'
import { RowCard } from '../parts/RowCard'
import { Saved } from '../parts/Saved'
import { ScanReport } from '../parts/ScanReport'
import { SupplierPart } from '../parts/SupplierPart'
import { toCheck } from '../rules/purchaseRow'
import { BillSheets } from './BillSheets'
import { TakeIn } from './TakeIn'
import { type NewBillInputs, useNewBill } from './useNewBill'

/**
 * The inherited fields go on to useNewBill. The order, guide and scan fill the form on the first
 * render only, so changing them later does not refill it; `scrap` is read again on each render.
 */
interface NewPurchaseBillScreenProps extends NewBillInputs {
  /**
   * Called from two places: the frame's back button reaches it through useAskedBack, while the
   * saved view calls it directly as onDone.
   */
  onBack: () => void
}

/**
 * Taken from the hook's own return value, so a field added there reaches the parts below without a
 * second declaration.
 */
type Bill = ReturnType<typeof useNewBill>

/**
 * An order wins over scrap: a bill for order 12 is titled by that number even with the flag set.
 * The flag is used as it was given, not narrowed by the shop's registration as useNewBill does for
 * the tax.
 */
function titleOf({ form }: Bill, scrap: boolean | undefined): string {
  if (form.order) return trf('Bill for {0}', form.order.number)
  return scrap ? tr('Buy scrap by weight') : tr('New purchase bill')
}

/** What a supplier has billed, typed from the paper. Taking the goods in is the next step. */
export function NewPurchaseBillScreen({ onBack, ...inputs }: NewPurchaseBillScreenProps) {
  const bill = useNewBill(inputs)
  const { saved, online } = bill
  // isTyped turns false once the bill is saved, so the saved view no longer counts as a form with
  // unsaved changes.
  const back = useAskedBack(bill.isTyped, onBack)
  // A note means that an earlier press had saved the bill, so the rows in the form may differ from
  // it. TakeIn reads its serial numbers from those rows, and is therefore offered only while there
  // is no note.
  return (
    <>
      <DocFrame
        title={titleOf(bill, inputs.scrap)}
        sub={tr('What you bought, and what you owe for it')}
        onBack={back}
        online={online}
        side={!saved && <SavePart bill={bill} />}
      >
        {saved ? (
          <>
            {bill.note !== '' && <Note whole>{bill.note}</Note>}
            {bill.inStock && bill.note === '' && (
              <TakeIn
                bill={saved}
                rows={bill.rows}
                facts={bill.form.facts}
                online={online}
                onSerials={bill.desk.typeSerials}
                onTaken={bill.setSaved}
              />
            )}
            <Saved bill={saved} onAnother={bill.reset} onDone={onBack} />
          </>
        ) : (
          <Paper bill={bill} />
        )}
      </DocFrame>
      <BillSheets bill={bill} />
    </>
  )
}

/** The form in the order in which a supplier's bill is read. */
function Paper({ bill }: { bill: Bill }) {
  // `rows` are the priced rows, each holding its form row under `row`; changes go back through
  // `change`, `update` or the desk, never into these.
  const { form, change, update, rows, desk, table, figures, asks } = bill
  // The turn rises by one with each move, so going to the same row again still gives its card a
  // new number, such as 4 after 3. The other cards get 0.
  const { focus, left } = table
  const buysServices = offersServicePurchase(useTemplate().key)
  // The scan is compared with the form's total only when each row has amounts; before that it gets
  // null, as a partial sum would show a false difference. A round-off taken from the report is
  // added to the present one: 20 paise in the form and 30 from the report make 50.
  return (
    <>
      <CannotSave form="POST /purchases/bills" />
      {form.scan && (
        <ScanReport
          scan={form.scan.draft}
          formPaise={rows.every(({ amounts }) => amounts) ? figures.totalPaise : null}
          rowsToCheck={rows.filter(({ row }) => toCheck(row).length > 0).length}
          onRoundOff={
            bill.knowsTrade
              ? (paise) => change({ roundOff: paiseToInput((figures.roundOffPaise ?? 0) + paise) })
              : undefined
          }
        />
      )}
      <Section>{tr('SUPPLIER')}</Section>
      <Card gap={8}>
        <SupplierPart form={form} update={update} />
        <DatesPart form={form} change={change} now={bill.now} />
      </Card>
      <Section>{tr('WHAT CAME, AT RATES WITHOUT GST')}</Section>
      {rows.map((priced, at) => (
        <RowCard
          key={priced.row.key}
          number={at + 1}
          priced={priced}
          desk={desk}
          isLeft={left.has(priced.row.key)}
          focusTurn={focus.key === priced.row.key ? focus.turn : 0}
        />
      ))}
      <View style={styles.adding}>
        <NameTheLorry />
        <AddButton
          label={tr('Scan or choose items')}
          onPress={() => table.setSheet({ is: 'items', key: null })}
        />
        <AddButton label={tr('Add a row')} onPress={table.addRow} />
        {buysServices && (
          <ChipWrap label={tr('Add a row')}>
            {SERVICE_PURCHASES.map(({ key, label }) => (
              <Chip key={key} label={tr(label)} onPress={() => table.addService(tr(label))} />
            ))}
          </ChipWrap>
        )}
      </View>
      <View style={styles.folds}>
        <Fold
          title={tr('Freight, TCS and round-off')}
          about={tr('What stands under the goods on the paper')}
          startsOpen={false}
        >
          <ChargesPart
            form={form}
            change={change}
            figures={figures}
            knowsTrade={bill.knowsTrade}
            isPharmacy={bill.isPharmacy}
            gstSlabsBps={asks.gstSlabsBps}
            headerFields={asks.headerFields}
          />
        </Fold>
        <Fold
          title={tr('Reverse charge and input credit')}
          about={tr('Who pays the GST, and whether you claim it')}
          startsOpen={figures.reverseCharge.isOn}
        >
          <GstPart
            form={form}
            change={change}
            reverseCharge={figures.reverseCharge}
            billDate={bill.billDate}
          />
        </Fold>
      </View>
      <ProjectCharge value={form.project} onChange={(project) => change({ project })} />
    </>
  )
}

function SavePart({ bill }: { bill: Bill }) {
  const { form, change, figures, problem, online, booking, rows } = bill
  const { reverseCharge, taxPaise, totalPaise, taxablePaise } = figures
  // These are the conditions that save() checks again itself; a running booking is added at the
  // button, which then also changes its label.
  const isOff = problem !== null || !online
  // Offline, the connection message takes the place of the form's problem, while a failed booking
  // is shown in either case. The stock hints wait until the form has no problem: with 5 rows of
  // which 2 have no product, NoStock gets 2. A bill charged to a project leaves out ForTheShop.
  return (
    <>
      <Section>{tr('THIS BILL')}</Section>
      <Card gap={6}>
        <KV label={tr('Value')} value={formatPaise(taxablePaise)} />
        <KV
          label={reverseCharge.isOn ? tr('GST that you pay yourself') : tr('GST')}
          value={formatPaise(taxPaise)}
        />
        <KV strong label={tr('Total')} value={formatPaise(totalPaise)} />
      </Card>
      <Card>
        <PaidPart form={form} change={change} figures={figures} now={bill.now} />
      </Card>
      {booking.problem !== '' && (
        <Words tone="danger" alert>
          {booking.problem}
        </Words>
      )}
      {!online && (
        <Words>
          {tr('Saving needs a connection. What you typed stays here until it is back.')}
        </Words>
      )}
      {online && problem !== null && <Words>{problem}</Words>}
      {problem === null && bill.inStock && (
        <>
          <NoStock rows={rows.filter(({ row }) => row.product === null).length} />
          {!form.project && <ForTheShop rows={rows} />}
        </>
      )}
      <View style={styles.save}>
        <Btn
          label={booking.busy ? tr('Saving…') : tr('Save this bill')}
          disabled={isOff || booking.busy}
          onPress={() => void bill.save()}
        />
      </View>
    </>
  )
}

const styles = StyleSheet.create({
  adding: { gap: 8, marginBottom: 12 },
  folds: { gap: 10 },
  save: { marginTop: 8 },
})
