/*
 * Reads the size from the file that `fileOf` finds for the address.
 */
import { fileOf } from './web/fileAddresses.web'

export const fileSize = async (uri: string): Promise<number | null> => fileOf(uri)?.size ?? null
