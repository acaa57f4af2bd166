import { cleanup, screen } from '@testing-library/react'
import type { ReactElement } from 'react'
import { expect, it, vi } from 'vitest'
import { pageText } from '#test/pageText'
import { openShop } from '#test/shop'
import { showScreen } from '#test/showScreen'
import { unseen } from '#test/unseen'
import { HallmarkPanel } from '#/desks/jewellery/pieces/parts/HallmarkPanel'
import { MemoPanel } from '#/desks/jewellery/pieces/parts/MemoPanel'
import { StonesPanel } from '#/desks/jewellery/pieces/parts/StonesPanel'
import type { NewBatch, NewMemo, NewStone } from '#/desks/jewellery/pieces/client'
import type { NewParcel } from '#/desks/jewellery/diamonds/client'
import { ParcelView } from '#/desks/jewellery/diamonds/parts/ParcelView'
import { RepairsPanel } from '#/desks/jewellery/repairs/parts/RepairsPanel'
import type { NewRepair } from '#/desks/jewellery/repairs/client'
import type { NewGirvi } from '#/desks/jewellery/savings/client'
import { GirviPanel } from '#/desks/jewellery/savings/parts/GirviPanel'
import { JobWorkCard } from '#/desks/jobs/parts/JobWorkCard'
import type { NewJobWork } from '#/desks/jobs/workers/client'
import type { ProductionBody } from '#/desks/factory/client'
import { Production } from '#/desks/factory/parts/production/Production'
import type { NewParcel as NewCourierParcel } from '#/desks/transport/courier/rules/parcel'
import { ParcelView as CourierParcelView } from '#/desks/transport/courier/parts/ParcelView'
import { Board } from '#/desks/vehicles/deals/parts/Board'
import { Enquiries } from '#/desks/vehicles/deals/parts/Enquiries'
import type { NewVehicleDeal, NewVehicleEnquiry } from '#/desks/vehicles/deals/client'
import type { NewUsedVehicle } from '#/desks/vehicles/usedVehicles/client'
import { UsedVehicleRegister } from '#/desks/vehicles/usedVehicles/parts/UsedVehicleRegister'
import { ChallansScreen } from '#/documents/sales/challans/screens/ChallansScreen'
import { EstimatesScreen } from '#/documents/sales/estimates/screens/EstimatesScreen'
import { SalesOrdersScreen } from '#/documents/orders/sales/screens/SalesOrdersScreen'
import type { LorryReceiptBody } from '#/desks/transport/rules/lorryReceipt'
import { LorryReceiptsScreen } from '#/desks/transport/screens/LorryReceiptsScreen'
import { Desk } from '#/desks/kit/Desk'
import { BillDetail } from '#/documents/purchases/bills/screens/BillDetail'
import type { PurchaseBillBody, PurchaseBillLineBody } from '#/documents/purchases/client'
import type { TdsBody } from '#/documents/purchases/rules/tdsValue'
import type { NewPayment } from '#/money/payments/client'
import { PaymentInboxScreen } from '#/money/payments/screens/PaymentInboxScreen'
import type { Trade } from '#server/demo/trades'
import { bills } from '#server/core/bills/bills'
import { setRegistered } from '#server/core/business/registrations'
import { lorryReceipts } from '#server/core/transport/lorryReceipts'
import { lrPaper } from '#server/core/transport/papers/lrPaper'
import { paperOf } from '#server/core/papers/paperOf'
import { refreshSeller } from '#/billing/seller'
import { settleLocal } from '#/desks/restaurant/bills/settleLocal'
import { addDish } from '#/desks/restaurant/orders/dishes'
import { openOrder } from '#/desks/restaurant/orders/openOrder'
import { setBillOptions } from '#/desks/restaurant/orders/orderFacts'
import { bringTo } from '#/desks/restaurant/rules/bringTo'
import { wholeBill } from '#/desks/restaurant/rules/tableBill'
import { RunningOrderScreen } from '#/desks/restaurant/screens/RunningOrderScreen'
import { NewTokenSheet } from '#/desks/restaurant/sheets/NewTokenSheet'
import { escposKot } from '#/desks/restaurant/slips/escposKot'
import { applyRestaurant } from '#/desks/restaurant/sync/applyRestaurant'
import { pushRestaurant } from '#/desks/restaurant/sync/pushRestaurant'
import { localBillOf } from '#/sell/issued/preview/localBillOf'
import { PaperBill } from '#/sell/issued/preview/PaperBill'
import { useStoredBill } from '#/sell/issued/preview/useStoredBill'
import { InvoiceDetailScreen } from '#/sell/issued/screens/InvoiceDetailScreen'
import { localInvoiceHtml } from '#/sell/issued/render/localInvoiceHtml'
import { eq } from '#/store/clauses'
import { products, restItems } from '#/store/database'
import { addSyncSteps } from '#/store/sync/deskSteps'
import { syncNow } from '#/store/sync/syncNow'
import { printed, textsOf } from '#test/receiptPrinter'

const TODAY = '2026-12-10'

type Opened = Awaited<ReturnType<typeof openShop>>

interface Page {
  trade?: Trade
  path: string
  /** Every field stands here: one that the form gets later has to be seen, too. */
  filled: (party: string, item: string) => object
  before?: (shop: Opened, item: string) => Promise<unknown>
  page: (id: string) => ReactElement
  presses?: readonly (string | RegExp)[]
  /** What the customer gets; without what is the shop's own. */
  paper?: { html: (shop: Opened['shop'], id: string) => string; own: readonly string[] }
}

/** What the server or the phone works out of it, or decides by it. */
type Told<Body, Without extends keyof Body = never> = Omit<Required<Body>, Without>

const PAGES: Readonly<Record<string, Page>> = {
  'a lorry receipt': {
    trade: 'transport',
    path: '/consignment-notes',
    filled: (party): Told<LorryReceiptBody, 'bookingBranchId' | 'deliveryBranchId' | 'terms'> => ({
      lrDate: TODAY,
      consignorContactId: party,
      consigneeContactId: party,
      fromPlace: 'Anand',
      toPlace: 'Pune',
      vehicleNo: 'GJ23AT4410',
      driverName: 'Ramesh',
      driverPhone: '9800000000',
      goodsDescription: '40 bags cement',
      packages: 40,
      packageUnit: 'bags',
      weightKg: '2000',
      declaredValuePaise: 80_000_00,
      ewayBillNo: '123456789012',
      consignorInvoiceNo: 'SC-118',
      consignorInvoiceDate: '2026-12-09',
      consignorInvoiceValuePaise: 81_500_00,
      goodsHsn: '2523',
      fromPin: '388001',
      toPin: '411001',
      freightPaise: 5000_00,
      rateBasis: 'KG',
      ratePaise: 2_50,
      minFreightPaise: 1200_00,
      loadingPaise: 301_00,
      unloadingPaise: 302_00,
      detentionPaise: 303_00,
      doorDeliveryPaise: 304_00,
      otherChargePaise: 305_00,
      otherChargeNote: 'Night entry',
      paymentBasis: 'TO_PAY',
      paidAtBookingMode: 'CASH',
      billTo: 'CONSIGNEE',
      gstPaidBy: 'CONSIGNEE',
      advancePaise: 700_00,
      insurancePolicyNo: 'POL-9',
      riskBy: 'CARRIER',
      notes: 'Ring before unloading',
    }),
    page: (id) => <LorryReceiptsScreen openId={id} />,
    paper: {
      html: (shop, id) => lrPaper(shop, lorryReceipts(shop).get(id), 1, 'A4'),
      own: ['notes', 'minFreightPaise'],
    },
  },
  'a purchase': {
    trade: 'pharmacy',
    path: '/purchases/bills',
    filled: (
      party,
      productId,
    ): Told<
      Omit<PurchaseBillBody, 'lines'>,
      | 'contractProjectId'
      | 'purchaseOrderId'
      | 'reverseCharge'
      | 'rcmCategory'
      | 'rcmPriceIncludesGst'
      | 'paymentBankAccountId'
      | 'itcClause'
    > & { lines: Told<PurchaseBillLineBody>[] } => ({
      billDate: TODAY,
      dueDate: '2026-12-30',
      vendorName: 'Shree Pharma',
      vendorGstin: '24AAKFS4821M1ZW',
      contactId: party,
      billNumber: 'SP-77',
      itcDecision: 'ALLOW',
      freightPaise: 120_00,
      freightGstRateBps: 1800,
      tcsPaise: 3_00,
      roundOffPaise: 0,
      cashDiscountBps: 100,
      paidPaise: 50_00,
      paymentMode: 'UPI',
      paidOn: '2026-11-30',
      tradeFields: { lrNumber: 'LR-41', transporterName: 'Jay Roadlines', agentName: 'Maheshbhai' },
      lines: [
        {
          productId,
          description: 'Crocin 500',
          hsnCode: '3004',
          quantity: '10',
          unit: 'BOX',
          unitFactor: '12',
          freeQuantity: '2',
          unitCostPaise: 90_00,
          gstRateBps: 500,
          discountBps: 0,
          discountPaise: 11_00,
          batchNo: 'B7K',
          batchMfgDate: '2026-01-01',
          batchExpDate: '2028-01-31',
          mrpPaise: 121_00,
          ptrPaise: 97_00,
          ptsPaise: 92_00,
          schemeText: '10 and 2',
          tradeFields: { shadeNo: 'S-5' },
        },
      ],
    }),
    page: (id) => <BillDetail id={id} onBack={vi.fn()} onChanged={vi.fn()} />,
  },
  'a payment': {
    path: '/payments',
    filled: (
      party,
    ): Told<
      NewPayment,
      | 'receivedAt'
      | 'forInvoices'
      | 'counterSessionId'
      | 'insuredJobId'
      | 'bankAccountId'
      | keyof TdsBody
    > => ({
      source: 'CHEQUE',
      amountPaise: 900_00,
      contactId: party,
      payerName: 'Ketan Patel',
      reference: '004411',
      chequeDate: '2026-12-09',
      chequeBank: 'State Bank of India',
      notes: 'For the old fan',
    }),
    page: (id) => <PaymentInboxScreen paymentId={id} onBack={vi.fn()} />,
  },
  'a quotation': {
    trade: 'manufacturing',
    path: '/estimates',
    filled: (contactId, productId) => ({
      contactId,
      kind: 'QUOTATION',
      validUntil: '2027-01-31',
      notes: 'Call first',
      terms: 'Half in advance',
      tradeFields: { deliveryTime: 'Two weeks' },
      lines: [{ productId, quantity: '2', unitPricePaise: 45_50, description: 'With neem' }],
    }),
    page: (id) => (
      <EstimatesScreen visit={{}} openId={id} onBack={vi.fn()} onOpenInvoice={vi.fn()} />
    ),
  },
  'a sales order': {
    trade: 'manufacturing',
    path: '/sales-orders',
    filled: (contactId, productId) => ({
      kind: 'SALE_ORDER',
      contactId,
      customerName: 'Patel Traders',
      orderDate: TODAY,
      deliveryDueDate: '2027-01-05',
      notes: 'By the back door',
      terms: 'No returns',
      tradeFields: { deliveryTime: 'Two weeks' },
      lines: [{ productId, quantity: '2', unitPricePaise: 45_50, description: 'With neem' }],
    }),
    page: (id) => (
      <SalesOrdersScreen visit={{}} openId={id} onBack={vi.fn()} onOpenInvoice={vi.fn()} />
    ),
  },
  'a challan': {
    path: '/delivery-challans',
    filled: (contactId, productId) => ({
      contactId,
      reason: 'JOB_WORK',
      vehicleNumber: 'GJ01AB1234',
      lrNumber: 'LR-7',
      ewayBillNumber: '123456789012',
      poNumber: 'PO-7',
      poDate: '2026-12-01',
      deliveryDate: '2026-12-24',
      notes: 'Handle with care',
      shipTo: {
        name: 'Godown 2',
        line1: '4 Station Road',
        line2: 'Behind the mill',
        city: 'Anand',
        state: 'Gujarat',
        stateCode: '24',
        pincode: '388001',
      },
      lines: [{ productId, quantity: '2', description: 'With neem' }],
    }),
    page: () => <ChallansScreen visit={{}} onBack={vi.fn()} onOpenInvoice={vi.fn()} />,
    presses: [/Patel Traders/],
  },
  'a used vehicle': {
    trade: 'automobile',
    path: '/used-vehicles',
    filled: (): Told<NewUsedVehicle> => ({
      chassisNo: 'MA3EWB22S00123',
      source: 'PRIVATE',
      sellerName: 'Dinesh Shah',
      purchaseRs: '210000',
      paidBy: 'UPI',
      purchasedOn: TODAY,
      regNo: 'GJ06HD1122',
      engineNo: 'K12MN4455',
      make: 'Maruti',
      model: 'Swift',
      colour: 'Pearl red',
      sellerPhone: '9825011111',
      sellerIdKind: 'PAN',
      sellerIdLast4: '234F',
      yearOfMfg: 2019,
      kmReading: 41200,
      itcClaimed: false,
      rcReceived: true,
    }),
    page: () => <UsedVehicleRegister />,
  },
  'a vehicle that is booked': {
    trade: 'automobile',
    path: '/vehicle-deals',
    filled: (): Told<
      NewVehicleDeal,
      'enquiryId' | 'kit' | 'bookingRs' | 'bookingMode' | 'onRoadRs'
    > => ({
      customerName: 'Dinesh Shah',
      bookedOn: TODAY,
      customerPhone: '9825011111',
      customerAddress: '7 Ring Road',
      make: 'Maruti',
      model: 'Swift',
      variant: 'VXI',
      colour: 'Pearl red',
      expectedOn: '2026-12-28',
      orderNo: 'BK-12',
      notes: 'Wants it before the wedding',
    }),
    page: () => <Board />,
  },
  'who asks for a vehicle': {
    trade: 'automobile',
    path: '/vehicle-enquiries',
    filled: (): Told<NewVehicleEnquiry> => ({
      name: 'Hetal',
      source: 'PHONE',
      enquiredOn: TODAY,
      phone: '9825011111',
      interest: 'An electric scooter',
      followUpOn: '2026-12-20',
      notes: 'Has a petrol one to give',
    }),
    page: () => <Enquiries />,
  },
  'goods on approval': {
    trade: 'jewellery',
    path: '/jewellery/memos',
    filled: (contactId): Told<NewMemo> => ({
      contactId,
      dueOn: '2026-12-20',
      notes: 'For her daughter',
      pieces: [{ description: 'Old ring', purity: '22K', netG: '4.500' }],
    }),
    page: () => <MemoPanel />,
    presses: ['Pieces'],
  },
  'pieces at the hallmarking centre': {
    trade: 'jewellery',
    path: '/jewellery/hallmark-batches',
    filled: (): Told<NewBatch, 'chargePerPieceRs'> => ({
      centre: 'Anand Hallmark',
      notes: 'Wanted back by Friday',
      pieces: [{ description: 'Bangle', purity: '22K', netG: '12.500' }],
    }),
    page: () => <HallmarkPanel />,
    presses: ['Pieces'],
  },
  'a jewel to be mended': {
    trade: 'jewellery',
    path: '/jewellery/repairs',
    filled: (contactId): Told<NewRepair> => ({
      contactId,
      customerName: 'Asha Ben',
      phone: '9825012345',
      kind: 'RESIZE',
      description: 'Ring, one size up',
      metal: 'PLATINUM',
      weightInG: '5.250',
      promisedOn: '2026-12-20',
      estimateRs: '500',
      advanceRs: '200',
      advanceMode: 'UPI',
    }),
    page: () => <RepairsPanel />,
  },
  'a loan against gold': {
    trade: 'jewellery',
    path: '/jewellery/girvi',
    before: async ({ shop }) => setRegistered(shop, 'girvi'),
    filled: (contactId): Told<NewGirvi> => ({
      contactId,
      items: [{ description: 'Two bangles', metal: 'GOLD', purity: '22K', weightG: '24.500' }],
      principalRs: '60000',
      ratePctMonth: '1.5',
      mode: 'CASH',
    }),
    page: () => <GirviPanel />,
  },
  'a stone': {
    trade: 'jewellery',
    path: '/jewellery/stones',
    filled: (): Told<NewStone, 'costRs'> => ({
      kind: 'DIAMOND',
      carats: '0.52',
      pieces: 1,
      shape: 'Round',
      colour: 'G',
      clarity: 'VS1',
      cut: 'Excellent',
      lab: 'IGI',
      certNo: 'LG5',
      notes: 'From the old necklace',
    }),
    page: () => <StonesPanel />,
  },
  'diamonds by the carat': {
    trade: 'jewellery',
    path: '/diamonds/parcels',
    filled: (): Told<NewParcel> => ({
      kind: 'POLISHED',
      points: 1250,
      pieces: 40,
      shape: 'Round',
      sizeLabel: '+2 -6.5',
      clarity: 'VVS1',
      colour: 'F',
      labName: 'GIA',
      certificateNo: 'GI-77',
      supplierName: 'Surat Gems',
      costPerCaratPaise: 40_000_00,
      askPerCaratPaise: 46_000_00,
      receivedOn: TODAY,
    }),
    page: (id) => <ParcelView id={id} onGone={vi.fn()} />,
  },
  'work that somebody does outside': {
    trade: 'garments',
    path: '/job-work',
    filled: (contactId): Told<NewJobWork> => ({
      contactId,
      kind: 'JOB_WORK',
      title: 'Ten kurtis',
      issues: [{ itemName: 'Georgette', unit: 'MTR', qty: '25' }],
    }),
    page: () => <JobWorkCard kind="JOB_WORK" />,
    presses: [/Patel Traders/],
  },
  'a parcel': {
    trade: 'transport',
    path: '/courier/consignments',
    filled: (party): Told<NewCourierParcel> => ({
      consignorName: 'Patel Traders',
      consignorContactId: party,
      consignorPhone: '9825011111',
      consigneeName: 'Hetal',
      consigneePhone: '9825022222',
      consigneeAddress: '7 Ring Road',
      consigneePincode: '395002',
      zone: 'Local',
      weightGrams: 700,
      pieces: 2,
      contents: 'Two sarees',
      partnerAwb: 'DTDC-778',
      codPaise: 900_00,
      freightPaise: 60_00,
    }),
    page: (id) => <CourierParcelView id={id} />,
  },
  'goods that were made': {
    trade: 'manufacturing',
    path: '/manufacturing/production',
    before: async ({ make, send }, productId) => {
      const { id } = await make('/products', { name: 'Flour', hsnCode: '1101', unit: 'KGS' })
      const lines = [{ productId: id, quantity: '1', wastageBps: 0 }]
      return send('PUT /manufacturing/boms', { productId, outputQty: '1', notes: null, lines })
    },
    filled: (
      _,
      productId,
    ): Told<ProductionBody, 'lines' | 'scrap' | 'workOrderId' | 'isMillRun'> => ({
      productId,
      quantity: '5',
      producedOn: TODAY,
      batchNo: 'M-12',
      expDate: '2027-12-31',
      notes: 'The second machine',
    }),
    page: () => <Production />,
    presses: [/Goods/],
  },
}

it.each(Object.entries(PAGES))(
  '%s: what was typed stands on its page',
  async (_, { trade, path, filled, before, page, presses = [], paper }) => {
    const shop = await openShop(trade, `${TODAY}T10:00:00+05:30`)
    const { make } = shop
    const { id: party } = await make('/contacts', { displayName: 'Patel Traders' })
    const { id: item } = await make('/products', {
      name: 'Goods',
      hsnCode: '3004',
      unit: 'PCS',
      defaultGstRateBps: 500,
    })
    const body = filled(party, item)
    await before?.(shop, item)
    const { id } = await make(path, body)
    const user = showScreen(
      <Desk inputs={{}} shell={{ back: vi.fn(), open: vi.fn() }}>
        {page(id)}
      </Desk>,
    )
    for (const name of presses) await user.click(await screen.findByRole('button', { name }))
    await expect.poll(() => unseen(body, pageText(document.body))).toEqual([])
    if (!paper) return
    const toldAll = Object.entries(body).filter(([name]) => !paper.own.includes(name))
    expect(unseen(Object.fromEntries(toldAll), paper.html(shop.shop, id))).toEqual([])
  },
)

addSyncSteps({ pushRestaurant, applyRestaurant })

it('a delivery: whoever cooks, packs, carries and bills it knows where it goes', async () => {
  const shop = await openShop('restaurant', new Date().toISOString())
  await shop.make('/products', {
    name: 'Thali',
    hsnCode: '996331',
    defaultGstRateBps: 500,
    sellingPricePaise: 100_00,
  })
  await refreshSeller()
  await syncNow()
  const [thali] = await products.query().fetch()
  const typed = {
    customerName: 'Hetal',
    customerPhone: '9825022222',
    deliveryAddress: '7 Ring Road, behind the temple',
  }
  const order = await openOrder({ orderType: 'DELIVERY', deliveryPerson: 'Raju', ...typed })
  await addDish(order, thali!, '4', 'No onion')
  const discount = { serviceChargeBps: 0, discountBps: 1000, discountPaise: 0 }
  await setBillOptions(order, { ...discount, reason: 'Came late last time' })
  showScreen(<RunningOrderScreen orderId={order.id} onBack={vi.fn()} onBilled={vi.fn()} />)
  const told = { ...typed, person: 'Raju', note: 'No onion', reason: 'Came late last time' }
  await expect.poll(() => unseen(told, pageText(document.body))).toEqual([])

  const ticket = { kot: '1', stationName: null, where: 'Token 1', at: Date.now(), items: [] }
  const kot = printed(await escposKot({ ...ticket, bringTo: bringTo(order) }, 80), 80)
  expect(unseen(typed, kot.flatMap(textsOf).join(' '))).toEqual([])

  const dishes = await restItems.query(eq('order_id', order.id)).fetch()
  const [id = ''] = await settleLocal(order, [wholeBill(dishes)])
  function Paper() {
    const bill = useStoredBill(id)
    return bill ? <PaperBill bill={localBillOf(bill)} options={[]} furniture={null} strip /> : null
  }
  cleanup()
  showScreen(<Paper />)
  await expect.poll(() => unseen(typed, pageText(document.body))).toEqual([])
  await syncNow()
  const [bill] = bills(shop.shop).list()
  const paper = localInvoiceHtml(paperOf(shop.shop, bill!))
  expect(unseen(typed, paper)).toEqual([])
  cleanup()

  // Its order is gone from the floor by now: why so little was charged, and who has it, is asked of the bill.
  const lent: object = { creditOverrideReason: 'Pays on Friday' }
  bills(shop.shop).change(bill!.id, lent)
  await syncNow()
  const reasons = { discount: told.reason, person: told.person, ...lent }
  showScreen(<InvoiceDetailScreen invoiceId={id} onBack={vi.fn()} onReceivePayment={vi.fn()} />)
  await expect.poll(() => unseen(reasons, pageText(document.body))).toEqual([])
  expect(paper).not.toContain(told.reason)
  cleanup()

  // Whoever calls again need not say it once more.
  const user = showScreen(
    <NewTokenSheet kind="DELIVERY" apps={[]} onClose={vi.fn()} onOpened={vi.fn()} />,
  )
  await user.type(await screen.findByLabelText('Phone'), typed.customerPhone)
  await screen.findByDisplayValue(typed.deliveryAddress)
  screen.getByDisplayValue(typed.customerName)
})
