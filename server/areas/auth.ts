import { z } from 'zod'
import { endSession, renewSession, startSession } from '../core/sessions'
import { area } from '../frame/area'
import { passwordMatches } from '../frame/hashes'
import { refuse } from '../frame/refusal'

interface User {
  id: string
  name: string
  email: string | null
  phone: string | null
  password: string | null
}

export const answers = area({
  openAnswers: {
    'POST /auth/login/password': ({ house, body, device }) => {
      const { identifier, password } = body(
        z.object({ identifier: z.string().trim(), password: z.string().max(200) }),
      )
      const user = house.db.row<User>(
        `SELECT * FROM users WHERE email = :identifier
         OR phone IN (:phone, '+91' || :phone, '+' || :phone)`,
        { identifier, phone: identifier.replace(/[\s-]/g, '') },
      )
      if (!passwordMatches(password, user?.password ?? null) || !user) {
        return refuse(
          401,
          'WRONG_SIGN_IN',
          'That e-mail or phone number and password do not match.',
        )
      }
      const shop = house.db.row<{ business_id: string }>(
        `SELECT members.business_id FROM members
         LEFT JOIN sessions USING (business_id, user_id)
         WHERE user_id = :id ORDER BY sessions.used_at DESC, members.rowid LIMIT 1`,
        { id: user.id },
      )
      if (!shop) return refuse(403, 'NO_BUSINESS', 'This account has no business yet.')
      return startSession(house, user.id, shop.business_id, device)
    },

    'POST /auth/token/refresh': ({ house, body }) => {
      const sent = body(z.object({ refreshToken: z.string(), businessId: z.string().optional() }))
      return renewSession(house, sent.refreshToken, sent.businessId)
    },

    'POST /auth/logout': ({ house, body }) => {
      endSession(house, body(z.object({ refreshToken: z.string() })).refreshToken)
    },
  },

  answers: {
    'GET /auth/me': ({ shop, user }) => {
      const { name, email, phone } = shop.db.row<User>('SELECT * FROM users WHERE id = :id', {
        id: user.id,
      })!
      return { id: user.id, name, email, phone, emailVerified: email !== null }
    },
  },
})
