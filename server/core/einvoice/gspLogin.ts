/*
 * Keeps one login to the e-invoice portal per shop and decides from it whether numbers are live or
 * samples. saveLogin and disconnect write the record, and both answer with what gspConnection
 * reads back. isLive is worked out anew on each call, so a changed login or registration takes
 * effect at once.
 */
import type { GspConnection } from '#/tax/einvoice/client'
import { LOGIN_REFUSED } from '#/tax/einvoice/rules/loginWords'
import type { Records } from '../../frame/records'
import type { Shop } from '../../frame/shop'
import { businessOf } from '../business/business'
import { registrationsOf } from '../business/registrations'

/** The password is handed to the portal and kept nowhere. */
interface Login {
  gstin: string | null
  usernameMasked: string
  status: 'connected' | 'error' | 'none'
  lastError: string | null
}

const START: Login = { gstin: null, usernameMasked: '', status: 'none', lastError: null }

const logins = (shop: Shop): Records<Login> => shop.records<Login>('gspLogin')

/**
 * A shop that has never logged in looks the same as one that has disconnected.
 */
const loginOf = (shop: Shop): Login => logins(shop).find(shop.id) ?? START

/** Whether numbers come from the government, or only show what they would look like. */
export const isLive = (shop: Shop): boolean =>
  registrationsOf(shop).einvoice && loginOf(shop).status === 'connected'

export const modeOf = (shop: Shop): 'live' | 'sample' => (isLive(shop) ? 'live' : 'sample')

export function gspConnection(shop: Shop): GspConnection {
  const { gstin, usernameMasked, status, lastError } = loginOf(shop)
  // This is true after a refused login too; status tells whether it works.
  return {
    connected: gstin !== null,
    status,
    gstin,
    usernameMasked,
    lastError,
    platformReady: registrationsOf(shop).einvoice,
    mode: modeOf(shop),
  }
}

/**
 * "shopkeeper" becomes "sh••••••••": the length stays visible.
 */
const masked = (name: string): string => `${name.slice(0, 2)}${'•'.repeat(name.length - 2)}`

/** The portal that stands in here knows a shop by its own GSTIN. */
export function saveLogin(shop: Shop, gstin: string, username: string): GspConnection {
  // A refused login is stored as well, in place of an earlier working one, and takes the shop back
  // to samples.
  const isKnown = gstin === businessOf(shop).gstin
  const login: Login = {
    gstin,
    usernameMasked: masked(username),
    status: isKnown ? 'connected' : 'error',
    lastError: isKnown ? null : LOGIN_REFUSED,
  }
  logins(shop).put(shop.id, login, START)
  return gspConnection(shop)
}

export function disconnect(shop: Shop): GspConnection {
  logins(shop).put(shop.id, START, START)
  return gspConnection(shop)
}
