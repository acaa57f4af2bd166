import { api } from '#/net/client'
import type { toServer } from './rules/pin'
import type { ServerPin } from './rules/planSync'

const PATH = '/auth/app-lock'

/** Null when the account has no PIN. */
export const getServerPin = async (): Promise<ServerPin | null> =>
  (await api.get<ServerPin | null | undefined>(PATH)) ?? null

export const putServerPin = (body: ReturnType<typeof toServer>) =>
  api.put<{ updatedAt: string }>(PATH, body)

export const deleteServerPin = (currentPin?: string) =>
  api.del(PATH, { body: JSON.stringify({ currentPin }) })

export const verifyServerPin = (pin: string) => api.post(`${PATH}/verify`, { pin })
