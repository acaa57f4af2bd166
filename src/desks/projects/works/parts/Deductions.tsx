/*
 * Edits the two rates that a client holds back from payments, kept on the project itself. The
 * stored rates fill the form, and a save sends both of them together. A closed project still shows
 * its rates, but a warning takes the place of the form's foot.
 */
import { FormFoot } from '#/desks/kit/FormFoot'
import { TextBox } from '#/desks/kit/TextBox'
import { useDeskForm } from '#/desks/kit/useDeskForm'
import { tr } from '#/i18n/tr'
import { Card } from '#/ui/doc/Card'
import { Words } from '#/ui/Words'
import { saveDeductions } from '../../client'
import type { ContractProject } from '../../types/project'
import { DEDUCTIONS } from '../rules/fields'

/** What a government client keeps of each payment for the government. */
export function Deductions({ project }: { project: ContractProject }) {
  const { id, labourCessBps, gstTdsBps, status } = project
  // The path holds the project's id, so the form needs no separate record to tell one project from
  // another.
  const form = useDeskForm({
    sends: `PUT /contract-projects/${id}/deductions`,
    fields: DEDUCTIONS,
    // None is an empty box, and no zero.
    start: { labourCessBps: labourCessBps || null, gstTdsBps: gstTdsBps || null },
    doing: tr('change projects'),
    // Turns the empty box back into a number: a rate left blank goes out as 0, which is how a rate
    // is taken away. A project stored with 0 and 200 opens as a blank box and 200, and goes out as
    // 0 and 200 again.
    send: (sent, keyed) =>
      saveDeductions(
        id,
        { labourCessBps: sent.labourCessBps ?? 0, gstTdsBps: sent.gstTdsBps ?? 0 },
        keyed,
      ),
    tell: () => project.name,
  })
  return (
    <Card gap={4}>
      <Words>
        {tr(
          'A government client keeps some money from each payment and pays it to the government. Type what he keeps, as a share of the value of the work (before GST). It lowers the amount he pays you; the GST on the bill is not reduced.',
        )}
      </Words>
      <TextBox {...form.of('labourCessBps')} example="1" />
      <TextBox {...form.of('gstTdsBps')} example="2" />
      {status === 'CLOSED' ? (
        <Words tone="warning">{tr('This project is closed — it cannot be changed.')}</Words>
      ) : (
        <FormFoot form={form} />
      )}
      <Words tone="quiet">
        {tr(
          'Usual rates: labour welfare cess 1%; GST-TDS 2% (1% central and 1% state, or 2% integrated) when a government department pays more than ₹2,50,000 under a contract. RA bills already measured keep the rates they were measured with; the next bill takes these.',
        )}
      </Words>
    </Card>
  )
}
