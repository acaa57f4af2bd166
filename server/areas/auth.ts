/*
 * Joins the sign-in parts into one area, merging their handlers into two route tables and their
 * table definitions into one SQL string.
 */
import type { Area } from '../frame/area'
import { answers as account } from './auth/account'
import { answers as businesses } from './auth/businesses'
import { answers as invitations } from './auth/invitations'
import { answers as pin } from './auth/pin'
import { answers as signIn } from './auth/signIn'
import { answers as twoStep } from './auth/twoStep'

const parts = [signIn, twoStep, account, pin, businesses, invitations]

/**
 * Where two parts name the same route, the later one in `parts` wins.
 */
export const answers: Area = {
  answers: Object.assign({}, ...parts.map((part) => part.answers)),
  openAnswers: Object.assign({}, ...parts.map((part) => part.openAnswers)),
  tables: parts.map((part) => part.tables).join(''),
}
