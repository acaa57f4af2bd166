import { api } from '#/net/client'
import { NetworkError } from '#/net/errors'
import { fits } from '#/net/fits'
import { newPress } from '#/net/requestHeaders'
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

export const deleteServerPin = async (currentPin?: string) =>
  api.del(PATH, { ...(await newPress()), body: JSON.stringify({ currentPin }) })

export const verifyServerPin = (pin: string) => api.ask(`${PATH}/verify`, { pin })
