import { API_BASE } from './address'
import { authHeader } from './client'

/** Where a file that the server makes is fetched from, by whoever is signed in. */
export const downloadSource = async (
  path: string,
): Promise<{ url: string; headers: Readonly<Record<string, string>> }> => ({
  url: API_BASE + path,
  headers: await authHeader(),
})
