/*
 * Edits the retention stages of a project as a list of rows, each with two text boxes. It keeps no
 * state: the caller owns the rows, and each change hands it a whole new list. Values stay as typed
 * text here, and stageProblem judges the rows on each render, so the message below them follows
 * the typing.
 */
import { Fragment } from 'react'
import { TextBox } from '#/desks/kit/TextBox'
import { tr, trf } from '#/i18n/tr'
import { Btn } from '#/ui/doc/Btn'
import { BtnRow } from '#/ui/doc/BtnRow'
import { Card } from '#/ui/doc/Card'
import { Words } from '#/ui/Words'
import { stageProblem } from '../../rules/projectFields'
import { RETENTION_STAGES_MAX, type StageRow } from '../../rules/retention'

interface StageRowsProps {
  value: readonly StageRow[]
  onChange: (rows: readonly StageRow[]) => void
  disabled: boolean
}

/**
 * Kept outside the component so that both boxes get the same object on each render.
 */
const PERCENT = { kind: 'decimal' } as const

/** More is held back while little is done, as many contracts say. */
export function StageRows({ value: rows, onChange, disabled }: StageRowsProps) {
  // Judged over all rows together, and shown once under the last stage instead of at a box.
  const problem = stageProblem(rows)
  // Copies the changed row and keeps the others, since the rows are read-only and belong to the
  // caller. For example, type(1, { rate: '5' }) replaces the rate of the second stage and leaves
  // its upto alone.
  const type = (at: number, changes: Partial<StageRow>) =>
    onChange(rows.map((row, place) => (place === at ? { ...row, ...changes } : row)))
  // Rows have no id, so their place serves as key and as number: when stage 1 of 3 is removed, the
  // old stage 2 becomes stage 1. This works because the boxes take their text from the rows.
  return (
    <Card gap={4}>
      <Words tone="quiet">
        {trf(
          'Example: 10% until half of the contract value is measured, then the usual rate above. A new RA bill takes the rate of the stage its work started in; a bill already measured keeps its rate. Up to {0} stages.',
          RETENTION_STAGES_MAX,
        )}
      </Words>
      {rows.map(({ upto, rate }, at) => (
        <Fragment key={at}>
          <TextBox
            label={trf('Stage {0}: work measured up to (% of the contract value)', at + 1)}
            example="50"
            field={PERCENT}
            value={upto}
            onChange={(text) => type(at, { upto: text })}
          />
          <TextBox
            label={trf('Stage {0}: retention (%)', at + 1)}
            example="10"
            field={PERCENT}
            value={rate}
            onChange={(text) => type(at, { rate: text })}
          />
          <BtnRow>
            <Btn
              // Pressed twice, it takes one row.
              key={rows.length}
              flex={1}
              kind="ghost"
              label={trf('Remove stage {0}', at + 1)}
              disabled={disabled}
              onPress={() => onChange(rows.toSpliced(at, 1))}
            />
          </BtnRow>
        </Fragment>
      ))}
      {problem && <Words tone="danger">{problem}</Words>}
      <BtnRow>
        <Btn
          flex={1}
          kind="ghost"
          label={tr('+ Add a stage')}
          disabled={disabled || rows.length >= RETENTION_STAGES_MAX}
          onPress={() => onChange([...rows, { upto: '', rate: '' }])}
        />
      </BtnRow>
    </Card>
  )
}
