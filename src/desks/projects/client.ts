import { api, withQuery } from '#/net/client'

export interface ProjectListEntry {
  id: string
  code: string
  name: string
  clientName?: string | null
  workOrderNo?: string | null
  contractValuePaise: number
  status: string
}

export const listProjects = ({
  page = 1,
  status,
  search,
}: { page?: number; status?: string; search?: string } = {}): Promise<{
  items: readonly ProjectListEntry[]
}> => api.get(withQuery('/contract-projects', { page, limit: 50, status, search: search?.trim() }))
