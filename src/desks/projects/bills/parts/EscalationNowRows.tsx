/*
 * Draws the boxes for today's figures of a price escalation formula: one index box for each part
 * of an INDEX formula, otherwise a quantity and a rate. The component holds no state, so each
 * keystroke builds a new NowByPart and hands it to `onChange`.
 */
import { Fragment } from 'react'
import { paiseOrDash } from '#/billing/units'
import { TextBox } from '#/desks/kit/TextBox'
import { tr, trf } from '#/i18n/tr'
import { Section } from '#/ui/doc/Section'
import { Words } from '#/ui/Words'
import type { EscalationFormula } from '../../rules/escalation'
import { type NowByPart, NOTHING_TYPED, type NowTyped } from '../rules/raForm'

interface EscalationNowRowsProps {
  formula: EscalationFormula
  /**
   * Keyed by the part's name, so names have to be unique within a formula; two parts with the same
   * name would share one entry.
   */
  value: NowByPart
  onChange: (now: NowByPart) => void
}

/**
 * Kept outside the component so that the boxes get the same object on every render.
 */
const DECIMAL = { kind: 'decimal' } as const

/** What the parts of the formula stand at today. */
export function EscalationNowRows({ formula, value, onChange }: EscalationNowRowsProps) {
  return (
    <>
      <Section>{tr('Price escalation')}</Section>
      {formula.parts.map(({ name, baseIndex = '', baseRatePaise }) => {
        // A part nobody has typed into has no entry yet, and the blank one keeps its boxes
        // controlled.
        const typed = value[name] ?? NOTHING_TYPED
        // Both spreads matter: the outer keeps the other parts, the inner keeps this part's other
        // field. With a quantity of 12 typed, entering a rate of 50 leaves the 12 in place.
        const box = (field: keyof NowTyped, example: string) => (
          <TextBox
            key={field}
            label={`${name} · ${example}`}
            example={example}
            field={DECIMAL}
            value={typed[field]}
            onChange={(text) => onChange({ ...value, [name]: { ...typed, [field]: text } })}
          />
        )
        return (
          <Fragment key={name}>
            {formula.kind === 'INDEX' ? (
              box('index', trf('Index now (base {0})', baseIndex))
            ) : (
              <>
                {box('qty', tr('Quantity used'))}
                {box('rate', trf('Rate now (₹, base {0})', paiseOrDash(baseRatePaise)))}
              </>
            )}
          </Fragment>
        )
      })}
      <Words tone="quiet">
        {tr(
          "Type today's figures to add the price escalation to this bill. Leave them empty for no escalation. Orvanta works the amount out.",
        )}
      </Words>
    </>
  )
}
