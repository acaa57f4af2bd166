/*
 * Draws a share and a print button that hand the same file source and name to the given pdf
 * object.
 */
import { tr } from '#/i18n/tr'
import { Btn } from '#/ui/doc/Btn'
import { BtnRow } from '#/ui/doc/BtnRow'
import type { DownloadSource } from '../types'
import type { ServerPdf } from './useServerPdf'

interface PdfButtonsProps {
  pdf: ServerPdf
  source: () => Promise<DownloadSource>
  /** Of the file. */
  name: string
  /** Something else on the page is under way. */
  disabled?: boolean
}

/**
 * A given disabled replaces pdf.busy instead of adding to it, so the caller must count the busy
 * state in.
 */
export function PdfButtons({ pdf, source, name, disabled = pdf.busy }: PdfButtonsProps) {
  const button = (way: 'share' | 'print', label: string) => (
    <Btn
      kind="ghost"
      flex={1}
      label={label}
      disabled={disabled}
      onPress={() => void pdf.get(way, source(), name)}
    />
  )
  return (
    <BtnRow>
      {button('share', tr('Share PDF'))}
      {button('print', tr('Print'))}
    </BtnRow>
  )
}
