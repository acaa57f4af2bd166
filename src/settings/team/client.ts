import { api } from '../../net/client'

export interface TeamMember {
  id: string
  userId: string
  isActive: boolean
  role: string
  user?: { name?: string | null; email?: string | null; phone?: string | null } | null
}

export const teamMembers = (): Promise<TeamMember[]> => api.get('/businesses/team-members')
