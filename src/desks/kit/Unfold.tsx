import type { ReactNode } from 'react'
import { tr } from '#/i18n/tr'
import { Btn } from '#/ui/doc/Btn'
import { BtnRow } from '#/ui/doc/BtnRow'
import { FormTop } from '#/ui/form/FormTop'
import { Here } from '#/ui/page/leaving'
import { CloseForm } from './useDeed'
import { useOpenForm } from './useOpenForm'

interface UnfoldProps {
  label: string
  /** What the button says while the form is open. */
  closeLabel?: string
  disabled?: boolean
  /** A form, which closes itself once it is saved. */
  children: ReactNode
}

/** A button that opens a form under itself, and asks before it closes one that holds something. */
export function Unfold({
  label,
  closeLabel = tr('Not now'),
  disabled = false,
  children,
}: UnfoldProps) {
  const { place, openId, toggle, close } = useOpenForm()
  const isOpen = openId !== null
  return (
    <>
      <BtnRow>
        <Btn
          flex={1}
          kind="ghost"
          label={isOpen ? closeLabel : label}
          disabled={disabled}
          onPress={() => toggle('form')}
        />
      </BtnRow>
      {isOpen && (
        <Here value={place}>
          <CloseForm value={close}>
            <FormTop>{children}</FormTop>
          </CloseForm>
        </Here>
      )}
    </>
  )
}
