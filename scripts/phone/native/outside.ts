/** What this phone is given from outside its engine. */
export type Outside = {
  node: typeof process.getBuiltinModule
  width: number
  height: number
  fault: (error: unknown) => void
  ask: (url: string, options: RequestInit) => Promise<Response>
}

declare global {
  var outside: Outside | undefined
}

const given = globalThis.outside
if (!given) throw new Error('Nothing was given to this phone')
delete globalThis.outside

export const outside = given

/** What fails outside is no `Error` of this engine, so it is made anew. */
export async function fromOutside<T>(work: () => T | Promise<T>): Promise<T> {
  try {
    return await work()
  } catch (error) {
    const { message } = error as Error
    throw new Error(message, { cause: error })
  }
}
