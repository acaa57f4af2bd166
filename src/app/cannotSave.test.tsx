/*
 * Holds the forms against the server: whoever would be answered 403 must read so on the form, and
 * nobody else may. The forms are mounted once, side by side, each under a testID that is also the
 * request it sends, so one string finds the form and asks the server. Then a member is made for
 * each access preset, the session is switched to that member, and both answers are compared. The
 * Record over Saves makes a missing form a type error.
 */
import { act, screen, within } from '@testing-library/react'
import type { ReactElement } from 'react'
import { View } from 'react-native'
import { expect, it, onTestFinished } from 'vitest'
import { openShop } from '#test/shop'
import { showScreen } from '#test/showScreen'
import { JournalForm } from '#/books/accounting/ledgers/JournalForm'
import { newJournal } from '#/books/accounting/rules/journalDraft'
import { AccountForm } from '#/books/banking/accounts/AccountForm'
import { ChequeForm } from '#/books/banking/accounts/ChequeForm'
import { TransferForm } from '#/books/banking/accounts/TransferForm'
import { accountDraft } from '#/books/banking/rules/accountDraft'
import { NewLoanForm } from '#/books/loans/parts/NewLoanForm'
import { newLoan } from '#/books/loans/rules/loanDraft'
import { ServiceForm } from '#/desks/jobs/parts/ServiceForm'
import { StaffCommissionCard } from '#/desks/jobs/people/parts/StaffCommissionCard'
import { PointsRules } from '#/desks/retail/offers/loyalty/PointsRules'
import { PlanForm } from '#/documents/orders/plans/screens/PlanForm'
import { OrderForm } from '#/documents/orders/sales/screens/OrderForm'
import type { PurchaseBill } from '#/documents/purchases/client'
import { SupplierReturnScreen } from '#/documents/purchases/bills/screens/SupplierReturnScreen'
import { EntryForm } from '#/documents/purchases/expenses/screens/EntryForm'
import { NewPurchaseBillScreen } from '#/documents/purchases/new/screens/NewPurchaseBillScreen'
import { NewOrder } from '#/documents/purchases/orders/screens/NewOrder'
import { ChallanForm } from '#/documents/sales/challans/screens/ChallanForm'
import { CreditForm } from '#/documents/sales/credit/parts/CreditForm'
import { EstimateForm } from '#/documents/sales/estimates/screens/EstimateForm'
import { ChargeMoreScreen } from '#/documents/server-bills/screens/ChargeMoreScreen'
import { SettingsEditor } from '#/growth/store/screens/SettingsEditor'
import { BulkEditForm } from '#/masters/items/bulk/screens/BulkEditForm'
import { CategoriesScreen } from '#/masters/items/catalogue/screens/CategoriesScreen'
import { FieldEditor } from '#/masters/items/catalogue/screens/FieldEditor'
import { ItemForm } from '#/masters/items/parts/ItemForm'
import { ListForm } from '#/masters/items/prices/parts/ListForm'
import { GroupForm } from '#/masters/parties/groups/parts/GroupForm'
import { Counts } from '#/masters/stock/counts/Counts'
import { StockProScreen } from '#/masters/stock/desk/StockProScreen'
import { GodownForm } from '#/masters/stock/godowns/screens/GodownForm'
import { RecordPaymentScreen } from '#/money/payments/screens/RecordPaymentScreen'
import { setSession } from '#/net/session'
import { NewInvoiceScreen } from '#/sell/bill/screens/NewInvoiceScreen'
import { ConversionForm } from '#/settings/business/screens/ConversionForm'
import { GroupForm as TaxGroupForm } from '#/settings/business/screens/tax/GroupForm'
import { RateForm } from '#/settings/business/screens/tax/RateForm'
import { UnitForm } from '#/settings/business/screens/UnitForm'
import { ACCESS_PRESETS } from '#/settings/team/rules/accessPresets'
import type { Saves } from '#/settings/team/rules/saveRights'
import { rereadBusiness } from '#/store/sync/business'
import { holdTrade } from '#/trade/currentTrade'
import { accessOf, chooseAccess } from '#server/frame/access'

const nothing = () => undefined
/**
 * No form is saved from here, so the callbacks need only exist.
 */
const back = { onBack: nothing, onSaved: nothing }
const online = { ...back, online: true }
/**
 * Stands in for the state of a form: set and close do nothing, so the draft stays as given through
 * all presets. The comma after Draft keeps the type parameter from being read as a tag in a TSX
 * file.
 */
const typed = <Draft,>(draft: Draft) => ({ draft, set: nothing, close: nothing })
/**
 * Without "as const" the direction would widen to string and no longer fit a field that takes only
 * certain words.
 */
const CHEQUE = {
  direction: 'INBOUND',
  number: '',
  party: '',
  amount: '',
  day: '2026-12-22',
  accountId: '',
} as const
const entry = { ...online, used: [], onBooked: nothing }

/** Every form that says for itself who may save it, empty. */
const formsOf = (billId: string, bought: PurchaseBill): Record<Saves, ReactElement> => ({
  'POST /invoices': <NewInvoiceScreen onBack={nothing} onDone={nothing} />,
  'POST /estimates': <EstimateForm kind="QUOTATION" {...online} />,
  'POST /sales-orders': <OrderForm title="" {...online} />,
  'POST /delivery-challans': <ChallanForm title="" {...online} />,
  'POST /recurring/plans': <PlanForm {...online} />,
  'POST /credit-notes': <CreditForm {...back} />,
  'POST /sales-debit-notes': <ChargeMoreScreen serverInvoiceId={billId} onBack={nothing} />,
  'POST /payments': <RecordPaymentScreen onBack={nothing} />,
  'POST /purchases/bills': <NewPurchaseBillScreen onBack={nothing} />,
  'POST /purchase-orders': <NewOrder {...online} />,
  'POST /debit-notes': <SupplierReturnScreen bill={bought} onBack={nothing} onChanged={nothing} />,
  'POST /finance/expenses': <EntryForm side="out" {...entry} />,
  'POST /finance/other-income': <EntryForm side="in" {...entry} />,
  'POST /products': <ItemForm onSaved={nothing} />,
  'POST /products/bulk-edit': <BulkEditForm onBack={nothing} onOpenSheet={nothing} />,
  'POST /item-categories': <CategoriesScreen onBack={nothing} />,
  'POST /service-items': <ServiceForm item={null} {...back} />,
  'POST /price-lists': <ListForm onSaved={nothing} onLeave={nothing} />,
  'POST /contact-groups': <GroupForm onDone={nothing} onLeave={nothing} />,
  'POST /inventory/stock-entries': <StockProScreen onBack={nothing} />,
  'POST /inventory/counts': <Counts online isCounter={false} onOpen={nothing} />,
  'POST /godowns': <GodownForm {...back} />,
  'POST /accounting/journal': (
    <JournalForm
      draft={newJournal('2026-12-22')}
      onChange={nothing}
      onDone={nothing}
      onCancel={nothing}
    />
  ),
  'POST /bank-accounts': <AccountForm form={typed(accountDraft())} onDone={nothing} />,
  'POST /bank-accounts/transfers': (
    <TransferForm
      form={typed({ fromId: '', toId: '', amount: '', day: '2026-12-22', reference: '' })}
      accounts={[]}
      onDone={nothing}
    />
  ),
  'POST /cheques': <ChequeForm form={typed(CHEQUE)} accounts={[]} onDone={nothing} />,
  'POST /loans': (
    <NewLoanForm
      draft={newLoan('2026-12-22')}
      onChange={nothing}
      onDone={nothing}
      onCancel={nothing}
    />
  ),
  'POST /units': <UnitForm onAdded={nothing} />,
  'POST /units/conversions': <ConversionForm units={[]} onAdded={nothing} />,
  'POST /tax-rates': <RateForm onAdded={nothing} />,
  'POST /tax-groups': <TaxGroupForm rates={[]} onAdded={nothing} />,
  'POST /custom-fields': <FieldEditor entity="ITEM" field={null} online onClose={nothing} />,
  'PUT /store/settings': <SettingsEditor store={null} {...back} />,
  'PUT /loyalty/settings': <PointsRules />,
})

// One test for all presets, because the shop, its bills and the mounted forms are made once and
// shared by them.
it('says at the top of each form what the server would answer at its end, for each job of a team', async () => {
  const { shop, join, make, send } = await openShop('retail')
  // The rate is in basis points and the price in paise: 1800 is 18 percent, and 100_00 is 100
  // rupees.
  const lamp = { name: 'Lamp', hsnCode: '9405', defaultGstRateBps: 1800 }
  const { id: productId } = await make('/products', { ...lamp, sellingPricePaise: 100_00 })
  const { id: contactId } = await make('/contacts', { displayName: 'Asha', stateCode: '24' })
  // This bill exists for its id, which ChargeMoreScreen needs to have something to charge more on.
  const bill = await make('/invoices', { contactId, lines: [{ productId, quantity: '1' }] })
  await make(`/invoices/${bill.id}/issue`, {})
  // Nine lamps at 50_00 paise come to 450 rupees, without tax.
  const lines = [{ description: 'Lamps', quantity: '9', unitCostPaise: 50_00, gstRateBps: 0 }]
  const bought = await make('/purchases/bills', {
    billDate: '2026-12-20',
    vendorName: 'Bulbs',
    lines,
  })
  // SupplierReturnScreen takes the whole bill as a prop, so it is read back as the server tells
  // it, not pieced together from what was sent.
  const { data } = await send<PurchaseBill>(`GET /purchases/bills/${bought.id}`)
  const forms = Object.entries(formsOf(bill.id, data))
  // The trade is held outside the components and would outlast this test. Registered before the
  // loop changes it, this puts it back even where the test fails.
  onTestFinished(() => holdTrade({}))

  showScreen(
    <>
      {forms.map(([sends, form]) => (
        <View key={sends} testID={sends}>
          {form}
        </View>
      ))}
      <View testID="desk">
        <StaffCommissionCard />
      </View>
    </>,
  )
  // These two ask the server first.
  await within(screen.getByTestId('POST /sales-debit-notes')).findByText('NEW DEBIT NOTE')
  // The loop looks without waiting, so a form still loading would seem to say nothing.
  await within(screen.getByTestId('PUT /loyalty/settings')).findByText('Save')

  // Collected, not asserted one by one, so that a single run names all mismatches. An entry that
  // ends in 403 means that the form kept silent about a refusal; one with another status means
  // that the form refused what the server would not.
  const wrong: string[] = []
  for (const { id, role, boxes } of ACCESS_PRESETS) {
    const member = join(shop, role, id)
    // Must come before accessOf is asked below, which is to give the boxes chosen here.
    chooseAccess(shop, member.id, { preset: id, boxes })
    // Inside act, so that the mounted forms are drawn anew for this member before they are
    // searched. The token goes first, so that the business is read again in this member's name and
    // not in that of the one before.
    await act(async () => {
      await setSession(member.token, 'for tests')
      holdTrade({ industryType: 'retail', myBoxes: accessOf(shop, member.id, role).boxes })
      await rereadBusiness()
    })
    for (const [sends] of forms) {
      // Gives null where the sentence is missing, and throws where one form says it twice.
      const isTold = within(screen.getByTestId(sends)).queryByText(/^Your account cannot save this/)
      // The body is empty on purpose: only 403 or not 403 counts. A 400 for missing fields, say,
      // passes for allowed, and the form must then be silent. This works only as long as the
      // server looks at rights before it looks at the body.
      const { status } = await member.send(sends, {})
      if ((status === 403) !== (isTold !== null)) wrong.push(`${id}: ${sends} ${status}`)
    }
    // Forms of desks say it by themselves, each of a page at its own top.
    const closed = within(screen.getByTestId('desk')).queryAllByText(/^Your account cannot save/)
    // The desk has no place in formsOf, so its request is written out here.
    const { status } = await member.send('PUT /staff', {})
    // Refused, the desk must show the sentence twice; allowed, not at all. If only one is found on
    // a refusal, the entry ends in "a desk 1".
    if (closed.length !== (status === 403 ? 2 : 0)) wrong.push(`${id}: a desk ${closed.length}`)
  }
  // Comparing with an empty list prints the mismatches themselves when it fails, where a length
  // would give only their number.
  expect(wrong).toEqual([])
})
