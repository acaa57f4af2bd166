/*
 * Accepts a new password of up to 200 characters unless newPasswordError objects, and passes its
 * objection on.
 */
import { z } from 'zod'
import { newPasswordError } from '#/auth/rules/newPasswordError'

export const newPassword = z
  .string()
  .max(200)
  .refine((typed) => newPasswordError(typed) === null, {
    error: ({ input }) => newPasswordError(String(input)) ?? '',
  })
