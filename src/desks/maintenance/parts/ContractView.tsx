/*
 * Loads one contract and shows its facts, its bills, its actions and its visits. ContractView does
 * the reading, and Shown decides from the status, the fee and the invoice which buttons and forms
 * appear. Breakdown calls and renewals are small forms of their own, offered while the status is
 * ACTIVE. A renewal leaves this contract through onOpen, while the other actions stay on it.
 */
import { formatPaise } from '#/billing/units'
import { Answer } from '#/desks/kit/Answer'
import { BillButton } from '#/desks/kit/BillButton'
import { Boxes } from '#/desks/kit/Boxes'
import { DeedButton } from '#/desks/kit/DeedButton'
import { FormFoot } from '#/desks/kit/FormFoot'
import { useDeskForm } from '#/desks/kit/useDeskForm'
import { tr, trf } from '#/i18n/tr'
import { BtnRow } from '#/ui/doc/BtnRow'
import { Card } from '#/ui/doc/Card'
import { fmtDay } from '#/ui/doc/fmtDay'
import { KV } from '#/ui/doc/KV'
import { Note } from '#/ui/doc/Note'
import { Section } from '#/ui/doc/Section'
import { dotted } from '#/ui/dotted'
import { useLoad } from '#/ui/page/useLoad'
import {
  addAmcCall,
  billAmcFee,
  billAmcParts,
  cancelAmcContract,
  getAmcContract,
  renewAmcContract,
} from '../client'
import { CALL, RENEWAL } from '../rules/boxes'
import type { AmcContract, AmcVisit } from '../rules/contract'
import { contractTag } from './statusTag'
import { Visits } from './Visits'

interface ContractViewProps {
  id: string
  /** The contract that takes the place of this one. */
  onOpen: (id: string) => void
}

export function ContractView({ id, onOpen }: ContractViewProps) {
  // The id is the dependency, so the contract is read again when the parent moves on to another
  // one.
  const load = useLoad(() => getAmcContract(id), [id])
  return <Answer load={load}>{(contract) => <Shown contract={contract} onOpen={onOpen} />}</Answer>
}

interface ShownProps {
  contract: AmcContract & { visits?: AmcVisit[] }
  onOpen: (id: string) => void
}

/**
 * The status stays ACTIVE after the end date, since contractTag changes only the label, so a
 * contract that reads Ended can still be renewed here. Cancelling is offered only while the fee
 * has no invoice. The parts button gets the bare id as its item, because the invoiceId of the
 * contract belongs to the fee and not to the parts.
 */
function Shown({ contract, onOpen }: ShownProps) {
  const { id, number, status, invoiceId, amountPaise, partsIncluded, partsBillable = 0 } = contract
  // An invoice keeps the button in place whatever the status. Without one, the contract must not
  // be cancelled and its fee must be above 0, so a free contract gets no fee button.
  const isBillable = Boolean(invoiceId) || (status !== 'CANCELLED' && amountPaise > 0)
  return (
    <>
      <Facts contract={contract} />
      {contract.notes && <Note>{contract.notes}</Note>}
      <BtnRow>
        {isBillable && (
          <BillButton
            item={contract}
            label={tr('Bill the contract fee')}
            sends={`POST /amc/contracts/${id}/bill`}
            make={(keyed) => billAmcFee(id, keyed)}
          />
        )}
        {!partsIncluded && partsBillable > 0 && (
          <BillButton
            item={{ id }}
            label={trf('Bill the parts used ({0})', formatPaise(partsBillable))}
            sends={`POST /amc/contracts/${id}/bill-parts`}
            make={(keyed) => billAmcParts(id, keyed)}
          />
        )}
      </BtnRow>
      {status === 'ACTIVE' && (
        <>
          {!invoiceId && (
            <BtnRow>
              <DeedButton
                kind="danger"
                label={tr('Cancel the contract')}
                asks={number}
                sends={`POST /amc/contracts/${id}/cancel`}
                doing={tr('make contracts')}
                send={(keyed) => cancelAmcContract(id, keyed)}
                onSaved={() => undefined}
              />
            </BtnRow>
          )}
          <BreakdownCall id={id} />
          <Renewal id={id} onOpen={onOpen} />
        </>
      )}
      <Section>{tr('Visits')}</Section>
      <Visits visits={contract.visits ?? []} />
    </>
  )
}

/**
 * The status line goes through contractTag, so an ACTIVE contract whose endOn lies before today
 * reads Ended. The row labelled Ends gives both the first and the last day.
 */
function Facts({ contract }: { contract: AmcContract }) {
  const { number, clientName, appliance, makeModel, serialNo } = contract
  return (
    <Card gap={6}>
      <KV strong label={tr('Status')} value={dotted([number, contractTag(contract).label])} />
      <KV label={tr('Customer')} value={clientName ?? ''} />
      <KV label={tr('Appliance')} value={dotted([appliance, makeModel, serialNo])} />
      <KV label={tr('Site address')} value={contract.siteAddress} />
      <KV label={tr('Ends')} value={`${fmtDay(contract.startOn)} - ${fmtDay(contract.endOn)}`} />
      <KV label={tr('Visits')} value={trf('{0} visits a year', contract.visitsPerYear)} />
      <KV
        label={tr('Parts')}
        value={contract.partsIncluded ? tr('parts included') : tr('parts charged extra')}
      />
      <KV strong label={tr('Fee')} value={formatPaise(contract.amountPaise)} />
    </Card>
  )
}

function BreakdownCall({ id }: Pick<ContractViewProps, 'id'>) {
  const form = useDeskForm({
    sends: `POST /amc/contracts/${id}/call`,
    fields: CALL,
    doing: tr('log calls'),
    // A box left empty arrives as undefined; the default turns it into '', which addAmcCall then
    // leaves out of the body.
    send: ({ notes = '' }, keyed) => addAmcCall(id, notes, keyed),
    // The call becomes a visit of this same contract and shows up in the list below, so there is
    // nowhere to go.
    onSaved: () => undefined,
  })
  return (
    <>
      <Section>{tr('Breakdown call')}</Section>
      <Boxes of={form} names={['notes']} />
      <FormFoot form={form} label={tr('Log a breakdown call')} />
    </>
  )
}

function Renewal({ id, onOpen }: ContractViewProps) {
  const form = useDeskForm({
    sends: `POST /amc/contracts/${id}/renew`,
    fields: RENEWAL,
    doing: tr('make contracts'),
    // An empty box passes undefined on, and renewAmcContract then sends {} so that the fee stays.
    // Only undefined counts as empty there: a 0 would be sent as the new fee.
    send: ({ amountPaise }, keyed) => renewAmcContract(id, amountPaise, keyed),
    // The answer is the new contract with its own id; without this step the old one would stay on
    // the screen.
    onSaved: (renewed) => onOpen(renewed.id),
  })
  return (
    <>
      <Section>{tr('Renew')}</Section>
      <Note>
        {tr(
          'Makes a new contract from the day after this one ends. The fee stays the same unless you type a new one.',
        )}
      </Note>
      <Boxes of={form} names={['amountPaise']} />
      <FormFoot form={form} label={tr('Renew the contract')} />
    </>
  )
}
