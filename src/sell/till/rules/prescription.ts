import type { BillOptions } from '#/billing/billOptions'
import { present, typed } from '#/billing/present'

/** Who a medicine is for and who prescribed it, as typed at the counter. */
export interface CounterRx {
  patientName: string
  patientAge: string
  patientAddress: string
  doctorName: string
  doctorRegNo: string
}

export const EMPTY_RX: CounterRx = {
  patientName: '',
  patientAge: '',
  patientAddress: '',
  doctorName: '',
  doctorRegNo: '',
}

/** Blank fields are left out, so that the check of a prescription asks for them. */
export function rxBillOptions(rx: CounterRx | null | undefined, on: boolean): BillOptions {
  if (!on || !rx) return {}
  const patientAddress = typed(rx.patientAddress)
  const texts = {
    patientName: typed(rx.patientName),
    patientAge: typed(rx.patientAge),
    doctorName: typed(rx.doctorName),
    doctorRegNo: typed(rx.doctorRegNo),
  }
  return {
    ...present(texts),
    ...(patientAddress ? { tradeFields: { patientAddress } } : {}),
  }
}
