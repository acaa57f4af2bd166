import { pdfName } from '#/sell/issued/files/pdfName'
import { PdfButtons } from '#/sell/issued/share/PdfButtons'
import { useServerPdf } from '#/sell/issued/share/useServerPdf'
import type { DownloadSource } from '#/sell/issued/types'
import { useConnection } from '#/store/useConnection'

interface ShareSlipProps {
  /** What the file is called, as the number of its record: "RT/26-27/0007". */
  name: string
  source: () => Promise<DownloadSource>
}

/** A slip that the server draws, to share or to print. */
export function ShareSlip({ name, source }: ShareSlipProps) {
  const { online } = useConnection()
  const pdf = useServerPdf()
  return (
    <PdfButtons pdf={pdf} source={source} name={pdfName(name)} disabled={pdf.busy || !online} />
  )
}
