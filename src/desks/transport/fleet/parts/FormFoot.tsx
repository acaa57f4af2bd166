import { tr } from '#/i18n/tr'
import { Words } from '#/ui/Words'
import { Btn } from '#/ui/doc/Btn'

interface FormFootProps {
  label: string
  form: { busy: boolean; problem: string }
  disabled: boolean
  onPress: () => void
}

/** The button that books what a form says, and why its last press did not. */
export function FormFoot({ label, form: { busy, problem }, disabled, onPress }: FormFootProps) {
  return (
    <>
      {problem ? (
        <Words tone="danger" alert>
          {problem}
        </Words>
      ) : null}
      <Btn label={busy ? tr('Saving…') : label} disabled={busy || disabled} onPress={onPress} />
    </>
  )
}
