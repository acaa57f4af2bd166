import type { ReactNode } from 'react'
import { tr } from '#/i18n/tr'
import { useConnection } from '#/store/useConnection'
import { Btn } from '#/ui/doc/Btn'
import { BtnRow } from '#/ui/doc/BtnRow'
import { Err } from './Err'

interface FormFootProps {
  busy: boolean
  problem: string
  onSave: () => void
  /** Another word for the button than "Save". */
  label?: string
  /** Something is missing that the form shows. */
  disabled?: boolean
  /** More to do with the entry, beside its Save. */
  children?: ReactNode
}

/** The end of a form: why it was not saved, and its buttons. */
export function FormFoot({
  busy,
  problem,
  onSave,
  label = tr('Save'),
  disabled = false,
  children,
}: FormFootProps) {
  const { online } = useConnection()
  return (
    <>
      <Err text={online ? problem : tr('Saving needs the internet. What you typed stays here.')} />
      <BtnRow>
        <Btn
          flex={1}
          label={busy ? tr('Saving…') : label}
          disabled={busy || disabled || !online}
          onPress={onSave}
        />
        {children}
      </BtnRow>
    </>
  )
}
