/*
 * Shows how a coaching student's fee is split and lets the desk turn the parts into draft bills.
 * Schedule loads the parts by enrolment id, sums up what is billed so far and picks which rows may
 * be billed now. Part draws one row and takes the billing button as its child, so it knows nothing
 * of that rule. A row that has a bill already can be opened through openBill.
 */
import type { ReactNode } from 'react'
import { formatPaise } from '#/billing/units'
import { Answer } from '#/desks/kit/Answer'
import { DeedButton } from '#/desks/kit/DeedButton'
import { tr, trc, trf } from '#/i18n/tr'
import { Btn } from '#/ui/doc/Btn'
import { BtnRow } from '#/ui/doc/BtnRow'
import { Card } from '#/ui/doc/Card'
import { fmtDay } from '#/ui/doc/fmtDay'
import { Section } from '#/ui/doc/Section'
import { dotted } from '#/ui/dotted'
import { Body } from '#/ui/page/Body'
import { useLoad } from '#/ui/page/useLoad'
import { Words } from '#/ui/Words'
import { billInstalment, enrolmentInstalments } from '../../client'
import type { CardProps } from '../../parts/deskProps'
import type { BillRef } from '../../rules/enrolment'
import type { InstalmentRow } from '../../rules/fees'
import { Hint } from '../../parts/Hint'

interface InstalmentsCardProps extends CardProps {
  openBill: (bill: BillRef) => void
}

/** The parts of a student's fee, billed one after the other. */
export const InstalmentsCard = (props: InstalmentsCardProps) =>
  props.e.section === 'coaching' ? <Schedule {...props} /> : null

function Schedule({ e: { id, customerName }, open, onNote, openBill }: InstalmentsCardProps) {
  // Bound to the id, so the card loads afresh when it is given another student.
  const load = useLoad(() => enrolmentInstalments(id), [id])
  return (
    <Answer load={load} rows={1}>
      {({ count, billedPaise, totalPaise, items }) => {
        // A fee without instalments shows nothing at all, not even the heading.
        if (count === 0) return null
        // The first row that is neither billed nor paid before. With the states BEFORE, BILLED,
        // DUE and then a later one, next is the third row. While open is set, the button stands on
        // that row and on each BEFORE row, so later parts are billed in their order.
        const next = items.find(({ state }) => state !== 'BILLED' && state !== 'BEFORE')
        return (
          <>
            <Section>{tr('Fee instalments')}</Section>
            <Hint>
              {trf('{0} of {1} billed so far.', formatPaise(billedPaise), formatPaise(totalPaise))}
            </Hint>
            {items.map((row) => (
              <Part key={row.seq} row={row} openBill={openBill}>
                {open && (row === next || row.state === 'BEFORE') && (
                  <DeedButton
                    label={tr('Make this bill')}
                    sends={`POST /enrolments/${id}/instalments/${row.seq}/bill`}
                    doing={tr('make bills')}
                    tell={() => customerName ?? ''}
                    send={(keyed) => billInstalment(id, row.seq, keyed)}
                    onSaved={() =>
                      onNote(
                        tr('Bill made as a draft: open it from Bills below to check and issue.'),
                      )
                    }
                  />
                )}
              </Part>
            ))}
          </>
        )
      }}
    </Answer>
  )
}

/**
 * Functions and not ready texts, so that tr runs while the row is drawn and not once when the
 * module loads.
 */
const STATES: Partial<Record<string, () => string>> = {
  BILLED: () => trc('instalment', 'Billed'),
  BEFORE: () => tr('Paid before'),
  DUE: () => tr('Due now'),
}

/**
 * A state that has no entry above reads as "Upcoming", so a new state from the server gets that
 * word until it is added there.
 */
const stateWord = (state: string): string => (STATES[state] ?? (() => tr('Upcoming')))()

interface PartProps {
  row: InstalmentRow
  openBill: (bill: BillRef) => void
  children: ReactNode
}

function Part({ row, openBill, children }: PartProps) {
  // A balance of 0 or none adds no "due" words. A bill whose status did not come along is opened
  // as a DRAFT.
  const { seq, dueOn, amountPaise, state, invoiceId, invoiceNumber, balanceDuePaise } = row
  return (
    <Card gap={4}>
      <Body strong>{dotted([String(seq), fmtDay(dueOn), formatPaise(amountPaise)])}</Body>
      <Words tone="quiet">
        {dotted([
          stateWord(state),
          invoiceNumber,
          Boolean(balanceDuePaise) && trf('{0} due', formatPaise(balanceDuePaise ?? 0)),
        ])}
      </Words>
      <BtnRow>
        {invoiceId && (
          <Btn
            flex={1}
            kind="ghost"
            label={tr('Open bill')}
            onPress={() => openBill({ id: invoiceId, status: row.invoiceStatus ?? 'DRAFT' })}
          />
        )}
        {children}
      </BtnRow>
    </Card>
  )
}
