/*
 * Shows a project's mobilisation advance and opens a sheet to record another. Amounts come
 * ready-made from the project's figures; nothing is summed here. AdvanceSection loads the deposit
 * accounts and hands them to the form, which uses the same list to offer a choice and to settle
 * what is sent. Each recorded advance is listed with its receipt voucher and any refund vouchers
 * as papers to share.
 */
import { useState } from 'react'
import { todayIso } from '#/billing/calendarDay'
import { depositAccountFor } from '#/books/banking/rules/depositAccount'
import { formatPaise } from '#/billing/units'
import { DatePick } from '#/desks/kit/DatePick'
import { FormFoot } from '#/desks/kit/FormFoot'
import { FormSheet } from '#/desks/kit/FormSheet'
import { TextBox } from '#/desks/kit/TextBox'
import { useAgain } from '#/desks/kit/useDeed'
import { useDeskForm } from '#/desks/kit/useDeskForm'
import { tr, trf } from '#/i18n/tr'
import { Btn } from '#/ui/doc/Btn'
import { Card } from '#/ui/doc/Card'
import { fmtDay } from '#/ui/doc/fmtDay'
import { KV } from '#/ui/doc/KV'
import { Section } from '#/ui/doc/Section'
import { FormLabel } from '#/ui/form/FormLabel'
import { StatePick } from '#/ui/form/StatePick'
import { GuideAnchor } from '#/ui/page/GuideAnchor'
import { Words } from '#/ui/Words'
import {
  addProjectAdvance,
  advanceRefundVoucherPdfSource,
  advanceVoucherPdfSource,
} from '../../client'
import { PaperButton } from '../../parts/PaperButton'
import { advanceAllowed } from '../../rules/steps'
import type { ContractProject, ProjectAdvance } from '../../types/project'
import { ADVANCE, stillToCome } from '../rules/projectMoney'
import { type Accounts, CameBy, useAccounts } from './CameBy'

interface AdvanceSectionProps {
  project: ContractProject
}

/** What the client paid before the work, and how much of it the RA bills have recovered. */
export function AdvanceSection({ project }: AdvanceSectionProps) {
  const { figures, code, advances, status } = project
  // This text must equal `sends` in TakeAdvance. It is how a refused write is matched to this
  // section, so that the sheet stands open again when the page is drawn.
  const refused = useAgain(`POST /contract-projects/${project.id}/advance`)
  // The refusal only sets the first state. Closing the sheet afterwards keeps it closed, even
  // while `refused` still has a value.
  const [isOpen, setOpen] = useState(refused !== undefined)
  const accounts = useAccounts()
  // Whoever sees no payments is not told that there were none.
  if (figures.advanceReceivedPaise === null) return null
  return (
    <>
      <Section>{tr('Mobilisation advance')}</Section>
      <Card gap={5}>
        <KV label={tr('Received')} value={formatPaise(figures.advanceReceivedPaise)} />
        <KV
          label={tr('Recovered on RA bills')}
          value={formatPaise(figures.advanceRecoveredPaise)}
        />
        {figures.advanceReservedPaise > 0 && (
          <KV
            label={tr('Set aside on RA bills with no bill yet')}
            value={formatPaise(figures.advanceReservedPaise)}
          />
        )}
        <KV strong label={tr('Left to recover')} value={formatPaise(figures.advanceLeftPaise)} />
        <Words tone="quiet">
          {trf('Recorded as a payment from the client with reference {0}.', code)}
        </Words>
        {(figures.advanceGstPaise ?? 0) > 0 && (
          <KV
            label={tr('GST inside the advances')}
            value={formatPaise(figures.advanceGstPaise ?? 0)}
          />
        )}
        <Words tone="quiet">
          {tr(
            'GST on an advance for a service falls due in the month the money comes in. Each advance gets a receipt voucher with the GST inside it, and the advance is set off against your RA bills.',
          )}
        </Words>
        {advances.map((advance) => (
          <Advance key={advance.id} advance={advance} />
        ))}
        {advanceAllowed(status) && (
          <GuideAnchor id="projects.advance">
            <Btn kind="ghost" label={tr('Take advance')} onPress={() => setOpen(true)} />
          </GuideAnchor>
        )}
      </Card>
      {isOpen && (
        <FormSheet title={tr('Take advance')} onClose={() => setOpen(false)}>
          <TakeAdvance project={project} accounts={accounts} />
        </FormSheet>
      )}
    </>
  )
}

function Advance({ advance }: { advance: ProjectAdvance }) {
  const { amountPaise, receivedAt, voucher, refundVouchers } = advance
  // An advance without a voucher leaves undefined entries here, and a voucher with no tax leaves
  // false. The filter before the join drops them, so no stray dots appear: amount and day alone
  // give one separator, not three.
  const about = [
    formatPaise(amountPaise),
    fmtDay(receivedAt),
    voucher?.number,
    voucher && voucher.taxPaise > 0 && trf('GST {0}', formatPaise(voucher.taxPaise)),
  ]
  return (
    <>
      <Words>{about.filter(Boolean).join(' · ')}</Words>
      {voucher && (
        <PaperButton
          label={tr('Receipt voucher (PDF)')}
          name={voucher.number}
          source={() => advanceVoucherPdfSource(voucher.id)}
        />
      )}
      {refundVouchers.map(({ id, number, amountPaise: back, refundedOn, taxPaise }) => {
        // The separator is part of this text, so with no tax the last slot of the sentence below
        // is filled with nothing and the line ends at the voucher number.
        const off = taxPaise > 0 ? ` · ${trf('GST off {0}', formatPaise(taxPaise))}` : ''
        return (
          <PaperButton
            key={id}
            about={trf(
              'Paid back {0} on {1} · refund voucher {2}{3}',
              formatPaise(back),
              fmtDay(refundedOn),
              number,
              off,
            )}
            label={tr('Refund voucher (PDF)')}
            name={number}
            source={() => advanceRefundVoucherPdfSource(id)}
          />
        )
      })}
    </>
  )
}

interface TakeAdvanceProps {
  project: ContractProject
  accounts: Accounts
}

function TakeAdvance({ project: { id, boq }, accounts }: TakeAdvanceProps) {
  // Read once per render and shared by the starting day, the sending and the check, so that all
  // three agree on which day is today.
  const today = todayIso()
  const form = useDeskForm({
    sends: `POST /contract-projects/${id}/advance`,
    fields: ADVANCE,
    start: { receivedOn: today },
    doing: tr('take advances'),
    // The account picked by hand is taken out of `extra` under another name, so it can't be sent
    // as it stands. What remains in `extra` is the cheque or UTR number and the site state.
    send: ({ amountPaise, source, receivedOn, bankAccountId: chosen, ...extra }, keyed) => {
      // CameBy marks its chip with this same call, so the account that is sent is the one shown as
      // chosen, even if nobody touched the chips.
      const bankAccountId = depositAccountFor(source, accounts, chosen)
      // Amount and source go as arguments of their own. The day is added only if it differs from
      // today, and the account only if one was found, so neither key is present otherwise.
      return addProjectAdvance(
        id,
        amountPaise,
        source,
        {
          ...extra,
          ...(receivedOn !== today && { receivedOn }),
          ...(bankAccountId && { bankAccountId }),
        },
        keyed,
      )
    },
    // Days are compared as ISO text, which sorts in time order. Today itself passes; tomorrow is
    // refused with a message.
    check: ({ receivedOn }) => stillToCome(receivedOn, today),
    tell: ({ code }) => code,
  })
  const received = form.of('receivedOn')
  const state = form.of('siteStateCode')
  // Clearing the date puts today back, so the field does not stay empty. The state is asked only
  // if at least one line of the bill of quantities names a site state; otherwise the question is
  // left out.
  return (
    <>
      <TextBox {...form.of('amountPaise')} />
      <DatePick {...received} onChange={(day) => received.onChange(day || today)} />
      {boq.some(({ siteStateCode }) => siteStateCode) && (
        <>
          <FormLabel>{state.label}</FormLabel>
          <StatePick
            name=""
            clearable
            label={state.label}
            hint={tr("The project's state")}
            value={state.value}
            onChange={state.onChange}
          />
        </>
      )}
      <CameBy form={form} accounts={accounts} explains />
      <FormFoot form={form} label={tr('Take advance')} />
    </>
  )
}
