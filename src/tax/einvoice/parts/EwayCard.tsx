/*
 * Shows where a bill stands with its e-way bill and offers the steps that are possible now. With
 * an e-way bill in force it shows number, journey, validity and history, with buttons to extend,
 * change the vehicle or cancel. Without one it says whether the goods need it and offers to raise
 * it, unless the IRN is cancelled or the bill is for services only. It sends nothing itself: each
 * button names a form to `onOpen`, and the button of the form that is already open is left out.
 */
import { StyleSheet, Text } from 'react-native'
import { formatPaise } from '#/billing/units'
import { getLang, tr, trf, trk } from '#/i18n/tr'
import { Btn } from '#/ui/compact/Btn'
import { Card } from '#/ui/compact/Card'
import { Foot } from '#/ui/compact/Foot'
import { dateText, shortDate } from '#/ui/dates'
import { fonts, textSize, useTheme } from '#/ui/theme/theme'
import { collectLine, vehicleSumLine } from '#/tax/returns/rules/limitLines'
import { type EarlierTravel, type EInvoiceRow, type EwayBill, SAMPLE_NOTE } from '../client'
import { isLive } from '../rules/irnWords'
import {
  EWB_CANCEL_REASONS,
  EXTEND_REASONS,
  reasonWords,
  VEHICLE_REASONS,
} from '../rules/portalReasons'
import { canExtend, EWB_THRESHOLD_PAISE, stillOpen } from '../rules/timeWindows'
import type { PortalForm } from '../screens/Detail'

/**
 * ROAD is absent because `travelText` handles it before looking here.
 */
const BY = { RAIL: trk('rail'), AIR: trk('air'), SHIP: trk('ship') } as const

interface EwayCardProps {
  row: EInvoiceRow
  /** One that is in force. */
  eway: EwayBill | null
  /**
   * Only changes the label of the raise button. Whether an existing bill is marked as a sample
   * depends on that bill's own mode.
   */
  sample: boolean
  form: PortalForm | null
  onOpen: (form: PortalForm) => void
}

/** The paper of a bill's goods for the road. */
export function EwayCard({ row, eway, ...rest }: EwayCardProps) {
  return (
    <Card style={styles.card}>
      {eway ? <Active eway={eway} {...rest} /> : <None row={row} {...rest} />}
    </Card>
  )
}

/**
 * A rail bill with number RR12, no document date and 340 km reads "By rail · RR12 · 340 km".
 * Number and date are filtered before joining, so a missing one leaves no stray dot between them.
 */
function travelText(eway: EwayBill): string {
  const { transportMode, vehicleNumber, transportDocNumber, transportDocDate, distanceKm } = eway
  const way =
    transportMode === 'ROAD'
      ? trf('By road · {0}', vehicleNumber || tr('vehicle not given yet'))
      : trf(
          'By {0} · {1}',
          tr(BY[transportMode]),
          [transportDocNumber, transportDocDate && shortDate(transportDocDate)]
            .filter(Boolean)
            .join(' · '),
        )
  return `${way}${trf(' · {0} km', distanceKm)}`
}

/** How it went on until a day, and what happened then. */
function earlierText({ vehicleNumber, at, reason, place, isExtension }: EarlierTravel): string {
  const day = shortDate(at)
  // The vehicle is asked first: an extension that also names an earlier vehicle reads "On … until
  // …", and only its reason is still taken from the extension list. "Extended …" appears when the
  // same vehicle went on or there was none. A missing place or an empty reason drops out with its
  // dot.
  return [
    vehicleNumber
      ? trf('On {0} until {1}', vehicleNumber, day)
      : isExtension
        ? trf('Extended {0}', day)
        : trf('Without a vehicle until {0}', day),
    place,
    reasonWords(isExtension ? EXTEND_REASONS : VEHICLE_REASONS, reason, tr),
  ]
    .filter(Boolean)
    .join(' · ')
}

type FormProps = Pick<EwayCardProps, 'form' | 'onOpen'>

/**
 * The three buttons have separate conditions. Extending depends on `canExtend` alone and not on
 * `isValid`, whereas changing the vehicle needs a valid road bill, and cancelling needs both the
 * validity and the cancelling time to be open.
 */
function Active({ eway, form, onOpen }: { eway: EwayBill } & FormProps) {
  const t = useTheme()
  const { validUntil } = eway
  // Worked out while drawing, so the wording and the buttons change with the next render and not
  // at the very moment the time runs out.
  const isValid = stillOpen(validUntil)
  const end = validUntil ? dateText(validUntil, getLang()) : ''
  // Gives false for the form that is open, which React draws as nothing, so the same form cannot
  // be opened twice.
  const button = (key: PortalForm, label: string) =>
    form !== key && (
      <Btn kind="ghost" label={label} onPress={() => onOpen(key)} style={styles.button} />
    )
  return (
    <>
      <Text selectable style={[styles.number, { color: t.textPrimary }]}>
        {eway.ewbNumber}
      </Text>
      {!isLive(eway.mode) && <Foot style={styles.line}>{tr(SAMPLE_NOTE)}</Foot>}
      <Foot style={styles.line}>{travelText(eway)}</Foot>
      {eway.transporter && (
        <Foot style={styles.line}>{trf('Transporter: {0}', eway.transporter)}</Foot>
      )}
      {end !== '' && (
        <Foot style={styles.line}>
          {isValid ? trf('Valid until {0}', end) : trf('Expired {0}', end)}
        </Foot>
      )}
      {eway.earlier.map((one) => (
        <Foot key={one.at} style={styles.line}>
          {earlierText(one)}
        </Foot>
      ))}
      {canExtend(validUntil) && button('extend', tr('Extend validity'))}
      {isValid && eway.transportMode === 'ROAD' && button('vehicle', tr('Change vehicle'))}
      {isValid && stillOpen(eway.cancellableUntil) && button('cancelEwb', tr('Cancel e-way bill'))}
    </>
  )
}

interface NoneProps extends FormProps {
  row: EInvoiceRow
  sample: boolean
}

/**
 * The order of the checks matters: a cancelled IRN ends it first, then a bill for services only.
 * Only after both is the value of the goods looked at.
 */
function None({ row, sample, form, onOpen }: NoneProps) {
  const t = useTheme()
  const { irnStatus, ewayMayRaiseAnyway, ewayBill, totalPaise, ewayVehicleSum, ewayCollect } = row
  if (irnStatus === 'cancelled') {
    return (
      <Foot style={styles.line}>
        {tr("This invoice's IRN is cancelled — goods cannot move on it.")}
      </Foot>
    )
  }
  // Compared with false on purpose: null means that nothing is known against raising, and must not
  // hide the button.
  if (ewayMayRaiseAnyway === false) {
    return (
      <Foot style={styles.line}>
        {tr(
          'An e-way bill is for moving goods. This bill is for services only, so it does not need one.',
        )}
      </Foot>
    )
  }
  // Ends in a space because it is put straight before `need` in the same line of text.
  const before =
    ewayBill?.status === 'CANCELLED' ? trf('{0} was cancelled. ', ewayBill.ewbNumber) : ''
  // Set only when the earlier bill was really cancelled and a reason was kept, so a bill that
  // ended otherwise shows no cancel reason.
  const why = before && ewayBill?.cancelReason
  // Strictly more than the limit: a total of exactly ₹50,000 gets the second sentence. Either way
  // the button stays, since goods below the limit may need a bill too.
  const need =
    totalPaise > EWB_THRESHOLD_PAISE
      ? tr('Goods worth more than ₹50,000 need an e-way bill to move.')
      : tr('Not required for goods worth ₹50,000 or less, unless the goods need one.')
  // Either, both or neither can apply. Each text is also its own list key, which works because the
  // two lines say different things.
  const warnings = [
    ...(ewayVehicleSum ? [vehicleSumLine(ewayVehicleSum, formatPaise, trf)] : []),
    ...(ewayCollect ? [collectLine(tr)] : []),
  ]
  return (
    <>
      {why && <Foot style={styles.line}>{reasonWords(EWB_CANCEL_REASONS, why, tr)}</Foot>}
      <Foot style={styles.line}>{`${before}${need}`}</Foot>
      {warnings.map((warning) => (
        <Text key={warning} style={[styles.warning, { color: t.warning }]}>
          {warning}
        </Text>
      ))}
      {form !== 'ewb' && (
        <Btn
          label={sample ? tr('Raise a sample e-way bill') : tr('Raise e-way bill')}
          onPress={() => onOpen('ewb')}
          style={styles.button}
        />
      )}
    </>
  )
}

const styles = StyleSheet.create({
  card: { marginBottom: 8 },
  number: { fontFamily: fonts.semibold, fontSize: textSize.body },
  line: { marginTop: 4 },
  warning: { fontFamily: fonts.medium, fontSize: textSize.label, lineHeight: 19, marginTop: 8 },
  button: { marginTop: 10, alignSelf: 'flex-start' },
})
