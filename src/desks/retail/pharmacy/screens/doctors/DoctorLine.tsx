/*
 * Shows one doctor as a pressable line whose right-hand word tells whether a press edits an entry
 * or adds a new one.
 */
import { tr, trf } from '#/i18n/tr'
import { cutText } from '#/sell/bill/rules/doctorForm'
import { dotted } from '#/ui/dotted'
import type { DoctorOnList } from '#/desks/retail/client'
import { Line } from '#/desks/retail/parts/Line'

interface DoctorLineProps {
  doctor: DoctorOnList
  first: boolean
  /** For whoever may change the list. */
  onPress?: (() => void) | undefined
}

export function DoctorLine({ doctor, first, onPress }: DoctorLineProps) {
  // A missing count of bills is taken as 0 and not mentioned, whereas a commission of 0 is shown,
  // as just null and undefined leave it out.
  const { name, regNo, clinic, phone, commissionBps, source, bills = 0 } = doctor
  return (
    <Line
      first={first}
      title={name}
      sub={dotted([
        regNo,
        clinic,
        phone,
        commissionBps != null && `${cutText(commissionBps)}%`,
        source === 'bills' && tr('seen on bills'),
        bills > 0 && trf('Bills: {0}', bills),
      ])}
      right={onPress && (source === 'master' ? tr('Edit') : tr('Add to my list'))}
      onPress={onPress}
    />
  )
}
