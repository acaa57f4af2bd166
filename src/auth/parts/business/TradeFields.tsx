/*
 * Draws the business name and trade part of the setup form without keeping state of its own.
 * Values come from `form`, and each edit goes up through `onChange` as an object with just the
 * fields that changed, such as `{ name }` or `{ answers }`. The industry of the chosen type and
 * the picked sections are handed on to the parts drawn below the type picker, so another type
 * changes what those parts are given.
 */
import { tr } from '#/i18n/tr'
import { Building } from '#/ui/icons/Building'
import { TextField } from '#/ui/signin/TextField'
import { useTheme } from '#/ui/theme/theme'
import type { FormProps } from './FormProps'
import { IncludedForTrade } from './IncludedForTrade'
import { SectionPicker } from './SectionPicker'
import { SetupQuestions } from './SetupQuestions'
import { TypePicker } from './TypePicker'

export function NameField({ form, onChange }: FormProps) {
  const t = useTheme()
  return (
    <TextField
      t={t}
      icon={<Building c={t.textTertiary} />}
      placeholder={tr('Business name *')}
      value={form.name}
      onChangeText={(name) => onChange({ name })}
      autoCapitalize="words"
      autoComplete="organization"
      maxLength={120}
    />
  )
}

/** What the business sells, and what follows from it. */
export function TradeFields({ form, onChange }: FormProps) {
  const { type, picked, answers } = form
  // Undefined while no type is chosen; the section, included and question parts receive that
  // undefined unchanged.
  const industry = type?.industry
  return (
    <>
      <TypePicker form={form} onChange={onChange} />
      <SectionPicker
        industry={industry}
        picked={picked}
        onChange={(sections) => onChange({ picked: sections })}
      />
      <IncludedForTrade industry={industry} sections={picked} />
      <SetupQuestions
        industry={industry}
        sections={picked}
        answers={answers}
        onChange={(next) => onChange({ answers: next })}
      />
    </>
  )
}
