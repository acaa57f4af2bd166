import { useState } from 'react'
import { tr } from '#/i18n/tr'
import { Err } from '#/desks/kit/Err'
import { printSheetHtml } from '#/sell/issued/files/printFiles'
import { Btn } from '#/ui/doc/Btn'

interface PrintButtonProps {
  /** Translated: "Print ticket". */
  label: string
  /** Written when it is printed, with what the record says then. */
  html: () => string
}

export function PrintButton({ label, html }: PrintButtonProps) {
  const [hasFailed, setFailed] = useState(false)
  const print = async () => {
    const { ok } = await printSheetHtml(html())
    setFailed(!ok)
  }
  return (
    <>
      <Btn flex={1} kind="ghost" label={label} onPress={() => void print()} />
      <Err text={hasFailed ? tr('Could not print.') : ''} />
    </>
  )
}
