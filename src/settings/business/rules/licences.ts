/*
 * Holds the licence numbers a bill can carry, each tied to a trade setting or to null where it has
 * none, and picks a sample number that suits the trade.
 */
import { trk } from '#/i18n/tr'
import type { SettingKey, TradeProfile } from '#/trade/rules/tradeProfile'

/** The licence numbers that a business prints on its bills. */
export const LICENCES = [
  { key: 'fssaiNumber', label: trk('FSSAI number'), setting: 'fssai' },
  { key: 'drugLicenseNumber', label: trk('Drug licence number'), setting: 'drugLicence' },
  { key: 'fertiliserLicenceNo', label: trk('Fertiliser licence number'), setting: null },
  { key: 'pesticideLicenceNo', label: trk('Pesticide licence number'), setting: null },
  { key: 'seedLicenceNo', label: trk('Seed licence number'), setting: null },
] as const satisfies readonly { key: string; label: string; setting: SettingKey | null }[]

/**
 * Taken from the list, whose `as const` keeps each key literal: a row added there widens this type
 * by itself.
 */
export type LicenceKey = (typeof LICENCES)[number]['key']

export const licenceExample = ({ settings }: Pick<TradeProfile, 'settings'>): string =>
  settings.includes('drugLicence') ? '20B-GJ-RJT-1234, 21B-GJ-RJT-1235' : 'GJ/1234/2026'
