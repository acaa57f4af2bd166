import { api } from '#/net/client'
import { NetworkError } from '#/net/errors'
import { fits } from '#/net/fits'
import type { toServer } from './rules/pin'
import type { ServerPin } from './rules/planSync'

const PATH = '/auth/app-lock'

/** Null when the account has no PIN. */
export async function getServerPin(): Promise<ServerPin | null> {
  const answer = (await api.get(PATH)) ?? null
  // Taken for a PIN, any other answer would ask the person for one that nobody has set.
  if (answer !== null && !fits<ServerPin>({ updatedAt: '' }, answer)) throw new NetworkError()
  return answer
}

export const putServerPin = (body: ReturnType<typeof toServer>) =>
  api.put<{ updatedAt: string }>(PATH, body)

export const deleteServerPin = (currentPin?: string) =>
  api.del(PATH, { body: JSON.stringify({ currentPin }) })

export const verifyServerPin = (pin: string) => api.post(`${PATH}/verify`, { pin })
