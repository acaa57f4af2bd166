import { trk } from '#/i18n/tr'

const VEHICLES = '87'

/**
 * To whom the money went that a bill passes on: beside a vehicle to the registration office or its insurer. A
 * traveller's fare and a market's fee went to others.
 */
export const isPaidForVehicle = (lines: readonly { hsnCode?: string | null | undefined }[]) =>
  lines.some(({ hsnCode }) => hsnCode?.trim().startsWith(VEHICLES))

export const paidOnBehalfLabel = (lines: Parameters<typeof isPaidForVehicle>[0]): string =>
  isPaidForVehicle(lines)
    ? trk('Paid to RTO / insurer on your behalf')
    : trk('Paid to others on your behalf')
