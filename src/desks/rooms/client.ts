import type { ListPage } from '#/net/allPages'
import { api, withQuery } from '#/net/client'
import type { RoomStayRow, StayStatus } from './rules/stay'

interface StayQuery {
  status?: StayStatus
  search?: string
  page?: number
}

/** Fifty at a time. The restaurant asks for those who are in, to put a meal on the room. */
export const listRoomStays = ({ status, search, page = 1 }: StayQuery = {}): Promise<
  ListPage<RoomStayRow>
> => api.get(withQuery('/room-stays', { page, limit: 50, status, search: search?.trim() }))
