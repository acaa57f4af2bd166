/*
 * Writes a new lorry receipt or changes a stored one with the same boxes. Two small components set
 * up the form state, one for each case, and hand it to a shared layout together with the payers of
 * freight and GST. The payers are derived from the values by one function, used both for showing
 * and for sending, so what is saved is what was on screen. A change passes one more gate before it
 * is sent: lowering what was paid at booking may need consent.
 */
import { View } from 'react-native'
import { Boxes } from '#/desks/kit/Boxes'
import { FormFoot } from '#/desks/kit/FormFoot'
import { PartyField } from '#/desks/kit/PartyField'
import { type DeskForm, useDeskForm } from '#/desks/kit/useDeskForm'
import { createLorryReceipt } from '#/desks/transport/client'
import { type FreightPayers, freightPayers } from '#/desks/transport/rules/freightPayers'
import type { LorryReceipt } from '#/desks/transport/rules/lorryReceipt'
import {
  LR,
  type LrStart,
  type LrValues,
  startOfLr,
  startOfSaid,
} from '#/desks/transport/rules/lrBoxes'
import { lrBody, lrProblem } from '#/desks/transport/rules/lrFreight'
import { useShopFacts } from '#/desks/transport/useShopFacts'
import { indiaDay } from '#/billing/indiaDay'
import { tr, trf } from '#/i18n/tr'
import { Card } from '#/ui/doc/Card'
import { Note } from '#/ui/doc/Note'
import { useToday } from '#/ui/useToday'
import { Words } from '#/ui/Words'
import { BranchAndRisk } from './BranchAndRisk'
import { EwayDetails } from './EwayDetails'
import { Freight } from './Freight'
import { mayLowerPaid } from '../mayLowerPaid'
import { RouteAndGoods } from './RouteAndGoods'
import { saveChange } from './saveChange'

/**
 * The form state that the section components take, typed by the fields of a lorry receipt.
 */
export type LrFormState = DeskForm<typeof LR>

interface LrFormProps {
  /** The receipt to change. */
  existing?: LorryReceipt | undefined
  /**
   * What is known beforehand of a new receipt. It is not used when an existing one is changed.
   */
  start?: LrStart | undefined
  /**
   * Called with the receipt as the server gave it back, so not for a save that still waits for a
   * connection.
   */
  onSaved: (saved: LorryReceipt) => void
}

/** Writes a lorry receipt, or changes one. */
export const LrForm = ({ existing, ...form }: LrFormProps) =>
  existing ? <Change {...form} lr={existing} /> : <New {...form} />

/**
 * Books a new receipt; the date starts as today and can be overridden by what was said.
 */
function New({ start, onSaved }: Omit<LrFormProps, 'existing'>) {
  const today = indiaDay(useToday())
  // Undefined until the shop's facts have loaded, so the GST payer on screen can still change
  // shortly after opening.
  const isOurGst = useShopFacts()?.gtaForwardCharge
  // The shop's own setting takes part here, so a shop that charges GST itself starts with the
  // transporter as payer.
  const payersOf = (values: LrValues) => freightPayers(values.paymentBasis, values, isOurGst)
  const form = useDeskForm({
    sends: 'POST /consignment-notes',
    // What was said of one consignment does not turn up under the next.
    record: start ? JSON.stringify(start) : 'new',
    fields: LR,
    start: { lrDate: today, ...startOfSaid(start ?? {}) },
    doing: tr('book a lorry receipt'),
    // Runs on the typed values before anything is sent; null means that nothing is wrong.
    check: (values) => lrProblem(values, today),
    // Takes the payers from the values being sent, not from an earlier render.
    send: (_, keyed, values) => createLorryReceipt(lrBody(values, payersOf(values)), keyed),
    tell: ({ number }) => number,
    onSaved,
  })
  return <LrBoxes form={form} payers={payersOf(form.values)} said={start?.consigneeSaid} />
}

/**
 * Changes a stored receipt; it starts from the stored values and sends the whole body, not just
 * the changed fields.
 */
function Change({ lr, onSaved }: Pick<LrFormProps, 'onSaved'> & { lr: LorryReceipt }) {
  const today = indiaDay(useToday())
  // Leaves out the shop's GST setting on purpose: a later change of that setting must not alter
  // who pays on a receipt already made.
  const payersOf = (values: LrValues) => freightPayers(values.paymentBasis, values)
  const form = useDeskForm({
    sends: `PATCH /consignment-notes/${lr.id}`,
    fields: LR,
    start: startOfLr(lr),
    sendsAll: true,
    began: lr.updatedAt,
    doing: tr('book a lorry receipt'),
    check: (values) => lrProblem(values, today),
    // The key goes along with the body, as it does for a new receipt.
    send: (_, keyed, values) => saveChange(lr.id, lrBody(values, payersOf(values)), keyed),
    tell: ({ number }) => number,
    onSaved,
  })
  // Takes the place of the form's own save, so the button at the foot goes through the question
  // first.
  const save = async () => {
    const { values } = form
    // The same check that the form runs itself, made earlier so that nobody is asked to consent to
    // a receipt that could not be saved.
    const isReady = lrProblem(values, today) === null
    // With a problem, save is called straight away so that the form can show it. Otherwise the
    // answer decides: lowering an advance from ₹1,000 to ₹400 without consent ends here, and the
    // form stays as typed.
    if (!isReady || (await mayLowerPaid(lr, lrBody(values, payersOf(values))))) form.save()
  }
  return (
    <LrBoxes
      form={{ ...form, save: () => void save() }}
      payers={payersOf(form.values)}
      existing={lr}
    />
  )
}

interface LrBoxesProps {
  form: LrFormState
  /**
   * Settled by New or Change; the raw values may still lack a payer that nobody has chosen.
   */
  payers: FreightPayers
  /**
   * Left out for a new receipt, which decides the label of the button and whether the payers count
   * as stored.
   */
  existing?: LorryReceipt
  /** The consignee, as somebody said it. */
  said?: string | undefined
}

/**
 * The layout that both cases share; it keeps no state of its own. A booking branch stored with the
 * receipt locks that choice, and a receipt without one can still be given a branch.
 */
function LrBoxes({ form, payers, existing, said }: LrBoxesProps) {
  // Read once, because the field and the hint under it both need it: the spoken name shows just
  // until a party is picked.
  const consignee = form.of('consigneeContactId')
  return (
    <>
      <Card>
        <Boxes of={form} names={['lrDate']} />
        <PartyField {...form.of('consignorContactId')} label={tr('CONSIGNOR (SENDS THE GOODS)')} />
        <PartyField {...consignee} label={tr('CONSIGNEE (RECEIVES THE GOODS)')} />
        {!consignee.value && said?.trim() ? (
          <Words>{trf('Said: {0}. Pick the party.', said)}</Words>
        ) : null}
      </Card>
      <RouteAndGoods form={form} own={existing?.id} />
      <BranchAndRisk form={form} numberedBy={existing?.bookingBranchId} />
      <EwayDetails form={form} />
      <Freight form={form} payers={payers} isStored={existing !== undefined} />
      <Card>
        <Boxes of={form} names={['notes']} />
      </Card>
      <FormFoot form={form} label={existing ? tr('Save changes') : tr('Save lorry receipt')} />
      <View style={{ height: 14 }} />
      <Note>
        {tr(
          'The freight bill is made from the lorry receipts and priced by the GST engine. The value of the goods is printed on the LR, never billed.',
        )}
      </Note>
    </>
  )
}
