/*
 * Draws one input for each box the shop has defined, with the keyboard, length and filter that
 * fieldKind gives for its type. It holds no state: each edit hands the parent a new record with
 * that one value replaced.
 */
import { Fragment } from 'react'
import { tr, trf } from '#/i18n/tr'
import type { CustomFieldDef } from '#/store/records/CustomFieldDef'
import { Input } from '#/ui/doc/Input'
import { Section } from '#/ui/doc/Section'
import { Words } from '#/ui/Words'
import { fieldKind, isDateText } from '../rules/fieldTypes'

interface CustomFieldInputsProps {
  defs: readonly CustomFieldDef[]
  /** By the ids of their boxes. */
  values: Readonly<Record<string, string>>
  onChange: (values: Record<string, string>) => void
}

/** The shop's own boxes on a form. */
export function CustomFieldInputs({ defs, values, onChange }: CustomFieldInputsProps) {
  // Without boxes the heading is left out too.
  if (defs.length === 0) return null
  return (
    <>
      <Section>{tr('EXTRA DETAILS')}</Section>
      {defs.map(({ id, label, fieldType }) => {
        // The filter runs on each change, so a NUMBER box turns "1,250 kg" into "1250" before the
        // parent sees it. An empty date passes isDateText, so an untouched box shows no warning,
        // while "2024-03" does until the day is typed.
        const { keyboard, longest, keep } = fieldKind(fieldType)
        const isDate = fieldType === 'DATE'
        return (
          <Fragment key={id}>
            <Input
              isDay={isDate}
              placeholder={isDate ? trf('{0} (YYYY-MM-DD)', label) : label}
              name={label}
              keyboardType={keyboard}
              maxLength={longest}
              value={values[id] ?? ''}
              onChangeText={(text) => onChange({ ...values, [id]: keep(text) })}
            />
            {isDate && !isDateText(values[id]) && (
              <Words tone="danger" alert>
                {tr('Type the date as YYYY-MM-DD.')}
              </Words>
            )}
          </Fragment>
        )
      })}
    </>
  )
}
