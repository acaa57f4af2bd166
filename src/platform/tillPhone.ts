import { requireOptionalNativeModule } from 'expo'

/** Our own native half, in modules/till-phone; a build made without it gives null. */
interface TillPhone {
  /** Puts a file in the place of another when all of it is on the disk. */
  replaceFile: (from: string, to: string) => Promise<void>
}

export const tillPhone = (): TillPhone | null => requireOptionalNativeModule<TillPhone>('TillPhone')
