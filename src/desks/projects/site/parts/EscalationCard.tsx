/*
 * Shows a project's price-escalation formula and lets it be set, changed or removed. The card
 * switches between a summary of the saved formula and a form. The form holds what was typed as
 * text, turns it into a formula on each render to check it, and can be saved only while that check
 * finds no problem. Saving and removing go through the same saveEscalation call and the same
 * route, a removal being a save of null. A closed project keeps its summary, but both buttons
 * under it are disabled.
 */
import { paiseOrDash } from '#/billing/units'
import { DeedButton } from '#/desks/kit/DeedButton'
import { FormFoot } from '#/desks/kit/FormFoot'
import { TextBox } from '#/desks/kit/TextBox'
import { useAgain } from '#/desks/kit/useDeed'
import { useDeskForm } from '#/desks/kit/useDeskForm'
import { tr, trf } from '#/i18n/tr'
import { serverSentence } from '#/net/serverSentence'
import { Btn } from '#/ui/doc/Btn'
import { BtnRow } from '#/ui/doc/BtnRow'
import { Card } from '#/ui/doc/Card'
import { Chips } from '#/ui/doc/Chips'
import { KV } from '#/ui/doc/KV'
import { Note } from '#/ui/doc/Note'
import { Words } from '#/ui/Words'
import { saveEscalation } from '../../client'
import { useOverList } from '#/desks/kit/useOverList'
import {
  ESCALATION_MAX_PARTS,
  type EscalationFormula,
  formulaProblem,
} from '../../rules/escalation'
import type { ContractProject } from '../../types/project'
import { BLANK_PART, FORMULA, formulaOf, type FormulaTyped } from '../rules/formulaForm'

interface EscalationCardProps {
  project: ContractProject
}

/** How the price of the work follows what labour and material cost. */
export function EscalationCard({ project }: EscalationCardProps) {
  const { id, escalationFormula: formula, status } = project
  // The key must be the same text as the "sends" of the form and of the remove button below, or a
  // refused send would not be found here.
  const refused = useAgain(`PUT /contract-projects/${id}/escalation`)
  // Removing a formula sends under the same route as saving one, so the body has to tell them
  // apart. Only a refused send that carried a formula starts with the form open; a refused removal
  // leaves the summary, where its button is.
  const { open, show, leave, around } = useOverList<true>(
    `formula ${id}`,
    refused?.body['formula'] ? true : null,
  )
  const isClosed = status === 'CLOSED'
  return (
    <>
      <Note>
        {tr(
          "Set the contract's price-escalation formula once. On an RA bill, type today's indices and Orvanta adds the escalation as a line of that bill. Bills already measured keep what they had.",
        )}
      </Note>
      {open ? (
        around(<FormulaForm project={project} onBack={leave} />, true)
      ) : (
        <>
          {formula ? (
            <Formula formula={formula} />
          ) : (
            <Note>{tr('No formula set. RA bills have no escalation.')}</Note>
          )}
          <BtnRow>
            <Btn
              flex={1}
              kind="ghost"
              label={formula ? tr('Change formula') : tr('Set formula')}
              disabled={isClosed}
              onPress={() => show(true)}
            />
            {formula && (
              <DeedButton
                kind="danger"
                label={tr('Remove formula')}
                asks={tr('The next RA bills have no escalation. Those measured keep theirs.')}
                sends={`PUT /contract-projects/${id}/escalation`}
                record={id}
                doing={tr('change the escalation')}
                send={(keyed) => saveEscalation(id, null, keyed)}
                onSaved={() => undefined}
                disabled={isClosed}
              />
            )}
          </BtnRow>
        </>
      )}
    </>
  )
}

/**
 * Reads one formula in two ways. For INDEX, the fixed part and the weights are basis points, so
 * 1500 shows as 15% and 2550 as 25.5%. For MATERIAL, those fields are passed over and each part
 * shows its base rate in paise, or a dash where paiseOrDash finds none. The defaults in the
 * signature cover the fields that the other kind does not fill.
 */
function Formula({ formula: { kind, fixedBps = 0, parts } }: { formula: EscalationFormula }) {
  const isIndex = kind === 'INDEX'
  return (
    <Card gap={5}>
      <KV label={tr('Formula')} value={isIndex ? tr('Weighted indices') : tr('Material rates')} />
      {isIndex && <KV label={tr('Part that does not move')} value={`${fixedBps / 100}%`} />}
      {parts.map(({ name, weightBps = 0, baseIndex = '', baseRatePaise }) => (
        <KV
          key={name}
          label={name}
          value={
            isIndex
              ? trf('{0} share, base index {1}', `${weightBps / 100}%`, baseIndex)
              : trf('base rate {0}', paiseOrDash(baseRatePaise))
          }
        />
      ))}
    </Card>
  )
}

/**
 * Kept outside the component, so the boxes get the same object on each render.
 */
const DECIMAL = { kind: 'decimal' } as const
const NAME = { kind: 'words', most: 60 } as const

/**
 * Edits the formula as a single field of the desk form, because its kind, fixed part and rows are
 * checked together and not box by box. Each keystroke therefore passes a whole new value to
 * onChange.
 */
function FormulaForm({
  project: { id, escalationFormula },
  onBack,
}: EscalationCardProps & { onBack: () => void }) {
  // Starts from the saved formula; a project without one passes no formula, and what the boxes
  // then hold is up to FORMULA.
  const form = useDeskForm({
    sends: `PUT /contract-projects/${id}/escalation`,
    fields: FORMULA,
    start: { formula: escalationFormula },
    doing: tr('change the escalation'),
    // "keyed" is handed through as it came from the form, so the request stays tied to this send.
    send: ({ formula }, keyed) => saveEscalation(id, formula, keyed),
    tell: () => tr('Price escalation'),
  })
  const { value, onChange } = form.of('formula')
  const { kind, fixed, parts } = value
  // Checked on what is typed now, not on what was saved. The result both shows the warning and
  // disables saving, so the two cannot disagree.
  const problem = formulaProblem(formulaOf(value))
  // Lays the changes over the current value; the spread order matters, since the later one wins.
  // Changing only the kind keeps the fixed part and the shares in the value although their boxes
  // disappear, so going to MATERIAL and back does not lose them.
  const type = (changes: Partial<FormulaTyped>) => onChange({ ...value, ...changes })
  return (
    <Card gap={4}>
      <Chips
        options={[
          ['INDEX', tr('Weighted indices (labour, material, fuel…)')] as const,
          ['MATERIAL', tr('Material rates (steel, cement…)')] as const,
        ]}
        value={kind}
        onChange={(next) => type({ kind: next })}
      />
      {kind === 'INDEX' && (
        <TextBox
          label={tr('Part that does not move (%)')}
          field={DECIMAL}
          value={fixed}
          onChange={(text) => type({ fixed: text })}
        />
      )}
      {parts.map((part, at) => {
        // Swaps one row in a copy of the list: with three rows and at = 1, toSpliced takes out the
        // second and puts its changed version in the same place. The list held by the form is not
        // altered, and the other rows stay the same objects.
        const change = (changes: Partial<typeof part>) =>
          type({ parts: parts.toSpliced(at, 1, { ...part, ...changes }) })
        // A row has no id of its own, so its position serves as the key. After a removal the later
        // rows move up into earlier cards, which works because each box takes its text from the
        // form's value and not from itself.
        return (
          <Card key={at} gap={2} label={trf('Part {0}', at + 1)}>
            <TextBox
              label={tr('Name')}
              field={NAME}
              value={part.name}
              onChange={(name) => change({ name })}
            />
            {kind === 'INDEX' && (
              <TextBox
                label={tr('Share (%)')}
                field={DECIMAL}
                value={part.share}
                onChange={(share) => change({ share })}
              />
            )}
            <TextBox
              label={kind === 'INDEX' ? tr('Base index') : tr('Base rate (₹)')}
              field={DECIMAL}
              value={part.base}
              onChange={(base) => change({ base })}
            />
            {parts.length > 1 && (
              <Btn
                // Pressed twice, it takes one row.
                key={parts.length}
                kind="ghost"
                label={tr('Remove row')}
                onPress={() => type({ parts: parts.toSpliced(at, 1) })}
              />
            )}
          </Card>
        )
      })}
      {problem !== null && <Words tone="warning">{serverSentence(problem, tr, trf)}</Words>}
      <FormFoot form={form} label={tr('Save formula')} disabled={problem !== null}>
        <Btn
          flex={1}
          kind="ghost"
          label={tr('+ Add part')}
          disabled={parts.length >= ESCALATION_MAX_PARTS}
          onPress={() => type({ parts: [...parts, BLANK_PART] })}
        />
      </FormFoot>
      <Btn kind="ghost" label={tr('Not now')} onPress={onBack} />
    </Card>
  )
}
