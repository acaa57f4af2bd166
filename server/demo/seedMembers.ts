/*
 * Builds the past of a services shop that has a gym section, with coaching and cable beside it.
 * Control runs in a fixed order: plans and classes, enrolments dated back, one run of the
 * enrolment clock, then the bills and their payments, and at last the member desk. The order
 * matters because an enrolment finds its plan by name, the bills are reached through the fees of
 * an enrolment, and the desk reads the enrolments. Payers are looked up among the contacts, and an
 * example whose payer is not found is left out without an error.
 */
import { dayPlus } from '#/billing/lawDays'
import { indiaDay } from '#/billing/indiaDay'
import type { FeePlanBody } from '#/desks/memberships/rules/enrolment'
import { billingModeOf, nextDueOnOrAfter } from '#/desks/memberships/rules/enrolmentDates'
import { bills, issueBill } from '../core/bills/bills'
import { businessOf } from '../core/business/business'
import { services } from '../core/items/items'
import { addClass } from '../core/memberships/classes'
import { runEnrolments } from '../core/memberships/clock'
import { addEnrolment } from '../core/memberships/enrol'
import { enrolments } from '../core/memberships/enrolments'
import { feesOf } from '../core/memberships/feeRecords'
import { chargeFee, planLines, worthOf } from '../core/memberships/fees'
import { pause } from '../core/memberships/move'
import { makePlan, planInput, plans } from '../core/memberships/plans'
import { contacts } from '../core/parties/parties'
import { allocate } from '../core/payments/apply'
import { takePayment } from '../core/payments/take'
import type { Shop } from '../frame/shop'
import { seedMemberDesk } from './seedMemberDesk'

const DAY_MS = 86_400_000

/**
 * Name, SAC code and GST rate in basis points, so 1800 means 18 percent. The keys are the plan
 * sections, which lets seedPlans pick the service of a plan by its section.
 */
const SERVICES = {
  gym: ['Gym membership', '999723', 500],
  coaching: ['Tuition fee', '999293', 1800],
  subscription: ['Cable TV connection', '998465', 1800],
} as const

const JOINING = ['New connection', '998465', 1800] as const

const CLASSES = [
  ['Std 10 - Morning', 'coaching'],
  ['Std 10 - Evening', 'coaching'],
  ['Ward 4', 'subscription'],
  ['Station Road', 'subscription'],
] as const

/**
 * Section, cycle and price have to be written out; the other fields may be missing until planInput
 * parses the whole.
 */
type PlanExample = Pick<FeePlanBody, 'section' | 'cycle' | 'pricePaise'> & Partial<FeePlanBody>

/**
 * The keys become the names of the plans, and the examples below refer to them. A key renamed here
 * alone makes seedMember return null, and its members go missing.
 */
const PLANS: Readonly<Record<string, PlanExample>> = {
  'Monthly pack': { section: 'gym', cycle: 'MONTHLY', pricePaise: 1_500_00, durationDays: 30 },
  '3 months with a trainer': {
    section: 'gym',
    cycle: 'QUARTERLY',
    pricePaise: 6_500_00,
    durationDays: 90,
    sessions: 8,
  },
  'Couple, one year': {
    section: 'gym',
    cycle: 'YEARLY',
    pricePaise: 18_000_00,
    durationDays: 365,
    seats: 2,
  },
  'Day pass': { section: 'gym', cycle: 'ONE_TIME', pricePaise: 150_00, durationDays: 1 },
  'Std 10, monthly': {
    section: 'coaching',
    cycle: 'MONTHLY',
    pricePaise: 1_200_00,
    siblingDiscountBps: 1000,
  },
  'Board exam course': { section: 'coaching', cycle: 'ONE_TIME', pricePaise: 16_000_00 },
  'Basic channels': { section: 'subscription', cycle: 'MONTHLY', pricePaise: 300_00 },
  'Channels and internet': {
    section: 'subscription',
    cycle: 'MONTHLY',
    pricePaise: 750_00,
    reconnectFeePaise: 200_00,
  },
}

interface Example {
  payer: string
  plan: string
  /** Days from today. */
  from: number
  /**
   * Stored as the tradeFields of the enrolment; null is sent when there are none.
   */
  fields?: Record<string, string>
  /** Nobody has paid since. */
  isLate?: true
  /**
   * The reason handed to pause. Without it the member stays active.
   */
  frozen?: string
}

/** One pack ran out, one ends this week, one member is frozen; two pay late. */
const EXAMPLES: readonly Example[] = [
  { payer: 'Jignesh Parmar', plan: 'Monthly pack', from: -40 },
  { payer: 'Hetal Amin', plan: 'Monthly pack', from: -26, fields: { lockerNo: '14' } },
  { payer: 'Vijay Gohil', plan: 'Monthly pack', from: -8, isLate: true },
  {
    payer: 'Nisha Trivedi',
    plan: '3 months with a trainer',
    from: -33,
    fields: { trainerName: 'Ravi', accessCardNo: '0004127733' },
  },
  {
    payer: 'Anil Thakkar',
    plan: 'Couple, one year',
    from: -35,
    fields: { familyMembers: 'Meena Thakkar' },
    frozen: 'Away for a wedding',
  },
  {
    payer: 'Lata Joshi',
    plan: 'Std 10, monthly',
    from: -38,
    fields: {
      studentName: 'Mira Joshi',
      guardianPhone: '98250 41188',
      classBatch: 'Std 10 - Morning',
    },
  },
  {
    payer: 'Lata Joshi',
    plan: 'Std 10, monthly',
    from: -12,
    fields: { studentName: 'Dev Joshi', classBatch: 'Std 10 - Evening' },
  },
  {
    payer: 'Harish Solanki',
    plan: 'Std 10, monthly',
    from: -36,
    fields: { studentName: 'Tara Solanki', classBatch: 'Std 10 - Morning' },
    isLate: true,
  },
  {
    payer: 'Rekha Rathod',
    plan: 'Basic channels',
    from: -37,
    fields: { accountNo: 'C-1041', area: 'Ward 4' },
  },
  {
    payer: 'Manjula Dave',
    plan: 'Channels and internet',
    from: -34,
    fields: { accountNo: 'C-1042', area: 'Ward 4' },
    isLate: true,
  },
  {
    payer: 'Prakash Macwan',
    plan: 'Basic channels',
    from: -3,
    fields: { accountNo: 'C-1043', area: 'Station Road' },
  },
]

function seedPlans(shop: Shop): void {
  const service = ([name, sacCode, defaultGstRateBps]: readonly [string, string, number]) =>
    services(shop).add({
      name,
      sku: null,
      sacCode,
      unit: null,
      sellingPricePaise: null,
      defaultGstRateBps,
      isGstExempt: false,
      isActive: true,
    }).id
  const ids = {
    gym: service(SERVICES.gym),
    coaching: service(SERVICES.coaching),
    subscription: service(SERVICES.subscription),
  }
  // The joining fee has a service of its own, so it can be billed apart from the monthly
  // connection.
  const connection = service(JOINING)
  for (const [name, plan] of Object.entries(PLANS)) {
    // Gives false for the gym and for coaching, and spreading false adds no fields.
    const joining = plan.section === 'subscription' && {
      joiningServiceItemId: connection,
      joiningFeePaise: 500_00,
    }
    // The plan is spread last, so a joining fee written in PLANS would win over the 500 rupees set
    // here.
    const sent = { name, serviceItemId: ids[plan.section], ...joining, ...plan }
    makePlan(shop, planInput.parse(sent))
  }
}

/** As it would stand had the shop enrolled somebody here on that day. */
function seedMember(
  shop: Shop,
  { payer, plan: name, from, fields, frozen }: Example,
): string | null {
  // The examples use negative numbers: -40 starts the enrolment forty days ago.
  const startOn = indiaDay(shop.db.now() + from * DAY_MS)
  const contactId = contacts(shop).first({ displayName: payer })?.id
  const plan = plans(shop).first({ name })
  if (!contactId || !plan) return null
  // One payer may take the same plan twice, as Lata Joshi does for two children, so the duplicate
  // is confirmed in advance.
  const e = addEnrolment(shop, {
    contactId,
    feePlanId: plan.id,
    startOn,
    tradeFields: fields ?? null,
    confirmDuplicate: true,
  })
  const isRecurring = billingModeOf(plan) === 'recurring'
  // The search begins a day after the start, so that the start itself is not taken as the next due
  // day. A monthly plan begun on 10 March is next due on 10 April, and its first period ends on 9
  // April. A plan that does not recur has no next due day and runs to the validTill of the
  // enrolment.
  const nextDueOn = isRecurring ? nextDueOnOrAfter(startOn, plan.cycle, dayPlus(startOn, 1)) : null
  const periodTo = nextDueOn ? dayPlus(nextDueOn, -1) : e.validTill
  chargeFee(
    shop,
    {
      enrolmentId: e.id,
      kind: 'JOIN',
      name: `The first bill of ${name}`,
      dueOn: startOn,
      periodFrom: startOn,
      periodTo,
      worthPaise: worthOf(plan, e),
      lines: planLines(e, plan, { from: startOn, to: periodTo, isFirst: true }),
    },
    true,
  )
  // Puts the next due day behind the period just charged, before seedMembers runs the clock over
  // the enrolments.
  enrolments(shop).change(e.id, { nextDueOn })
  // Comes last, so the first fee and the due day are in place before the member is frozen.
  if (frozen) pause(shop, e.id, { reason: frozen })
  return e.id
}

/** The bills of this week still wait to be issued. */
function settleBills(shop: Shop, id: string, isLate: boolean): void {
  const weekAgo = shop.db.now() - 7 * DAY_MS
  for (const { invoiceId } of feesOf(shop, id)) {
    // A fee without an invoice leaves bill empty, and the next line passes over it.
    const bill = invoiceId && bills(shop).get(invoiceId)
    if (!bill || Date.parse(bill.invoiceDate) > weekAgo) continue
    // The amount is read from the issued bill, so the payment below covers its total exactly.
    const { totalPaise: amountPaise, contactId, invoiceDate } = issueBill(shop, bill.id)
    // A late payer's bill is issued all the same and stays unpaid, since the loop leaves before
    // the payment.
    if (isLate) continue
    const receivedAt = new Date(Date.parse(invoiceDate) + DAY_MS).toISOString()
    const payment = takePayment(shop, { source: 'UPI', amountPaise, contactId, receivedAt })
    allocate(shop, payment.id, [{ invoiceId: bill.id, amountPaise }])
  }
}

/** A gym, a class and a cable operator beside the other services, with a month behind them. */
export function seedMembers(shop: Shop): void {
  const { industryType, tradeSections } = businessOf(shop)
  // The gym section alone decides; coaching and cable are then seeded without a check of their
  // own.
  if (industryType !== 'services' || !tradeSections?.includes('gym')) return
  seedPlans(shop)
  for (const [name, section] of CLASSES) addClass(shop, { name, section })
  // Keeps each example beside its id, because isLate is needed again after the clock has run.
  const made = EXAMPLES.map((example) => ({ example, id: seedMember(shop, example) }))
  // Runs after everybody is enrolled and before the bills are settled, so settleBills also finds
  // any fee that this run adds.
  runEnrolments(shop)
  for (const { example, id } of made) if (id) settleBills(shop, id, example.isLate ?? false)
  seedMemberDesk(shop)
}
