import { getLang, LANGUAGES, setLang, trf } from '#/i18n/tr'
import { leaveForms } from '#/ui/page/useAskedBack'
import type { ChangeCardProps } from '../parts/cardProps'
import { Choices } from './parts/Choices'

/** A new language draws every screen anew: a form that holds something is asked about first. */
export const LanguageChoices = ({ change: { value }, ...card }: ChangeCardProps) => (
  <Choices
    {...card}
    preselect={value}
    before={leaveForms}
    items={LANGUAGES.map(({ code, label }) => ({
      key: code,
      label,
      current: code === getLang(),
      confirm: trf('Use {0}', label),
      apply: async () => {
        await setLang(code)
        return trf('Done. The app is now in {0}.', label)
      },
    }))}
  />
)
