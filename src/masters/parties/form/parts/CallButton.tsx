import { tr } from '#/i18n/tr'
import { openLink } from '#/platform/links'
import { Chip } from '#/ui/doc/Chip'

/** Opens the phone's dialler. */
export function CallButton({ phone }: { phone: string }) {
  return (
    <Chip
      label={tr('Call')}
      // A tablet without a dialler has nothing to open.
      onPress={() => void openLink(`tel:${phone.replace(/[^\d+]/g, '')}`).catch(() => undefined)}
    />
  )
}
