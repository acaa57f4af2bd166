import { useState } from 'react'
import { tr } from '#/i18n/tr'
import { Err } from '#/desks/kit/Err'
import { printSheetHtml } from '#/sell/issued/files/printFiles'
import { Btn } from '#/ui/doc/Btn'
import { docSlipHtml, type DocSlipSection } from './docSlipHtml'
import { useShopName } from './useShopName'

interface PrintSlipProps {
  /** The button, translated: "Print ticket". */
  label: string
  title: string
  number: string
  /** Written when it is printed, with what the record says then. */
  sections: () => readonly DocSlipSection[]
  signatures?: readonly string[]
  footer?: readonly string[]
}

/** Prints a paper of a register, headed by the shop's name. */
export function PrintSlip({ label, title, number, sections, signatures, footer }: PrintSlipProps) {
  const shopName = useShopName()
  const [hasFailed, setFailed] = useState(false)
  const print = async () => {
    const html = docSlipHtml(shopName, title, number, sections(), signatures, footer)
    const { ok } = await printSheetHtml(html)
    setFailed(!ok)
  }
  return (
    <>
      <Btn flex={1} kind="ghost" label={label} onPress={() => void print()} />
      <Err text={hasFailed ? tr('Could not print.') : ''} />
    </>
  )
}
