import { trk } from '#/i18n/tr'
import { luhnOk } from './luhnOk'

type Typed = string | null | undefined

const trimmed = (text: Typed): string => (text ?? '').trim()

export function imeiProblem(text: Typed): string | null {
  const imei = trimmed(text)
  if (imei === '') return null
  if (!/^\d{15}$/.test(imei)) {
    return trk('An IMEI is 15 digits - dial *#06# on the phone to see it')
  }
  return luhnOk(imei) ? null : trk('This IMEI is not valid - check the last digit')
}

export const huidProblem = (text: Typed): string | null =>
  /^([A-Za-z0-9]{6})?$/.test(trimmed(text)) ? null : trk('A HUID is exactly 6 letters or digits')

const STATE_SERIES = /^[A-Z]{2}\d{1,2}[A-Z]{0,3}\d{1,4}$/
const BH_SERIES = /^\d{2}BH\d{4}[A-Z]{1,2}$/

export function vehicleNoProblem(text: Typed): string | null {
  const number = (text ?? '').toUpperCase().replace(/[\s-]+/g, '')
  return number === '' || STATE_SERIES.test(number) || BH_SERIES.test(number)
    ? null
    : trk('A vehicle number looks like GJ01AB1234 - check what you typed')
}

export function ewayNoProblem(text: Typed): string | null {
  const number = trimmed(text)
  if (/^(\d)\1{11}$/.test(number)) {
    return trk('This e-way bill number cannot be real - check it')
  }
  return number === '' || /^\d{12}$/.test(number)
    ? null
    : trk('An e-way bill number is exactly 12 digits')
}
