/*
 * Wraps the scan button so that only a code in which pickImei finds a usable IMEI is passed on.
 * Both callbacks ask it with the same taken list, one for the number and one for the reason of a
 * refusal.
 */
import { ScanButton } from '#/devices/scan/ScanButton'
import { tr } from '#/i18n/tr'
import { pickImei } from '#/sell/bill/rules/imei'

interface ImeiScanProps {
  title: string
  /** Numbers that are on the line already. */
  taken: readonly string[]
  onImei: (imei: string) => void
  continuous?: boolean
}

/** Reads the IMEI out of whatever else a phone's box says. */
export function ImeiScan({ title, taken, onImei, continuous = false }: ImeiScanProps) {
  return (
    <ScanButton
      compact
      continuous={continuous}
      label={tr('Scan IMEI')}
      title={title}
      onCode={(code) => {
        const read = pickImei(code, taken)
        if ('miss' in read) return null
        onImei(read.imei)
        return read.imei
      }}
      miss={(code) => {
        // Judged again here, because the null from onCode carries no reason.
        const read = pickImei(code, taken)
        return 'miss' in read && read.miss === 'taken'
          ? tr('This IMEI is already added')
          : tr('Not an IMEI — scan the IMEI barcode on the box')
      }}
    />
  )
}
