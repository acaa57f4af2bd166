import { useShopHead } from '#/billing/useSeller'
import { docSlipHtml, type DocSlipSection } from './docSlipHtml'
import { PrintButton } from './PrintButton'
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
  const shopName = useShopHead(useShopName())
  return (
    <PrintButton
      label={label}
      html={() => docSlipHtml(shopName, title, number, sections(), signatures, footer)}
    />
  )
}
