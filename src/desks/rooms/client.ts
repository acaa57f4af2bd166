import type { MadeBill } from '#/desks/kit/BillButton'
import type { ListPage } from '#/net/allPages'
import { api, withQuery } from '#/net/client'
import type { Keyed } from '#/net/requestHeaders'
import type { Room, RoomBoard, RoomBody, RoomStay, RoomStayBody } from './rules/records'
import type { RoomStayRow, StayStatus } from './rules/stay'
import type { AdvanceSource } from '#/billing/advanceSources'

export const listRooms = (): Promise<{ items: Room[] }> => api.get('/rooms')

/** Of today, where no day is named. */
export const roomBoard = (day?: string): Promise<RoomBoard> =>
  api.get(withQuery('/rooms/board', { day }))

export const createRoom = (room: RoomBody, keyed: Keyed): Promise<Room> =>
  api.post('/rooms', room, keyed)

export const updateRoom = (id: string, room: Partial<RoomBody>, keyed: Keyed): Promise<Room> =>
  api.patch(`/rooms/${id}`, room, keyed)

interface StayQuery {
  /** "open": booked, or in the house. */
  status?: StayStatus | 'open' | undefined
  search?: string | undefined
  page?: number
}

/** Fifty at a time. The restaurant asks for those who are in, to put a meal on the room. */
export const listRoomStays = ({ status, search, page = 1 }: StayQuery = {}): Promise<
  ListPage<RoomStayRow>
> => api.get(withQuery('/room-stays', { page, limit: 50, status, search: search?.trim() }))

export const getRoomStay = (id: string): Promise<RoomStay> => api.get(`/room-stays/${id}`)

export const createRoomStay = (stay: RoomStayBody, keyed: Keyed): Promise<RoomStay> =>
  api.post('/room-stays', stay, keyed)

export const updateRoomStay = (
  id: string,
  stay: Partial<RoomStayBody>,
  keyed: Keyed,
): Promise<RoomStay> => api.patch(`/room-stays/${id}`, stay, keyed)

/** What the person was asked, and has said. */
interface Told {
  reason?: string
  /** The guest comes before the booked day. */
  confirmEarly?: boolean
  confirmWarnings?: boolean
  /** The day on which the guest came, or left, where that is written down later. */
  happenedOn?: string | undefined
  /** Of a guest who was never checked in and is gone by now. */
  leftOn?: string | undefined
}

export const setRoomStayStatus = (
  id: string,
  status: StayStatus,
  { reason, confirmEarly = false, confirmWarnings = false, happenedOn, leftOn }: Told = {},
  keyed: Keyed,
): Promise<RoomStay> =>
  api.post(
    `/room-stays/${id}/status`,
    {
      status,
      ...(reason && { reason }),
      ...(confirmEarly && { confirmEarly }),
      ...(confirmWarnings && { confirmWarnings }),
      ...(happenedOn && { happenedOn }),
      ...(leftOn && { leftOn }),
    },
    keyed,
  )

export const addRoomStayAdvance = (
  id: string,
  amountPaise: number,
  source: AdvanceSource,
  keyed: Keyed,
): Promise<RoomStay> => api.post(`/room-stays/${id}/advance`, { amountPaise, source }, keyed)

export const applyRoomStayAdvance = (id: string, keyed: Keyed): Promise<RoomStay> =>
  api.post(`/room-stays/${id}/apply-advance`, {}, keyed)

export const applyRoomGroupAdvance = (groupId: string, keyed: Keyed): Promise<unknown> =>
  api.post(`/room-groups/${groupId}/apply-advance`, {}, keyed)

export const convertRoomStay = (id: string, keyed: Keyed): Promise<MadeBill> =>
  api.post(`/room-stays/${id}/convert-to-invoice`, {}, keyed)
