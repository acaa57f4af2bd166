/*
 * Pairs a fixed title with `messageOf`'s text, as `useCall` expects.
 */
import { tr } from '#/i18n/tr'
import { messageOf } from '../session/messageOf'

export const signInFailed = (error: unknown): [string, string] => [
  tr('Sign in failed'),
  messageOf(error),
]
