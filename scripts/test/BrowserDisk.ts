type Deed = 'write' | 'flush' | 'read'
type Place = { at: number }

interface Break {
  /** So many are still done before. */
  after?: number
  times?: number
  /** What is thrown; null where the browser only gives another number of bytes. */
  error?: string | null
}

const MOST_BYTES = 2 ** 24
/** Chromium's answer to a write for which there is no room. */
const NO_ROOM = 2 ** 32 - 8

const bytesOf = (view: ArrayBufferView) =>
  new Uint8Array(view.buffer, view.byteOffset, view.byteLength)

/** The files that a browser keeps for a page, as `navigator.storage`. What it is asked to do with them can break off. */
export class BrowserDisk {
  readonly #files: Map<string, ArrayBuffer>
  readonly #asked = { write: 0, flush: 0, read: 0 }
  #breaks = { deed: 'write' as Deed, from: 0, to: 0, error: null as string | null }

  constructor(files = new Map<string, ArrayBuffer>()) {
    this.#files = files
  }

  copy(): BrowserDisk {
    return new BrowserDisk(structuredClone(this.#files))
  }

  breakOff(
    deed: Deed,
    { after = 0, times = Infinity, error = 'InvalidStateError' }: Break = {},
  ): void {
    const from = this.#asked[deed] + after
    this.#breaks = { deed, from, to: from + times, error }
  }

  /** Tells whether anything was broken off. */
  mend(): boolean {
    const { deed, from } = this.#breaks
    this.#breaks.to = 0
    return this.#asked[deed] > from
  }

  getDirectory = async () => this
  getDirectoryHandle = async () => this

  async getFileHandle(name: string) {
    let file = this.#files.get(name)
    if (!file) this.#files.set(name, (file = new ArrayBuffer(0, { maxByteLength: MOST_BYTES })))
    return this.#handle(file)
  }

  async *[Symbol.asyncIterator]() {
    for (const [name, file] of this.#files) yield [name, this.#handle(file)]
  }

  #isCutShort(deed: Deed): boolean {
    const now = this.#asked[deed]++
    const { from, to, error } = this.#breaks
    if (deed !== this.#breaks.deed || now < from || now >= to) return false
    if (error === null) return true
    throw new DOMException('It was broken off', error)
  }

  #handle(file: ArrayBuffer) {
    const handle = {
      read: (into: ArrayBufferView, { at }: Place) => {
        const length = this.#isCutShort('read') ? into.byteLength / 2 : into.byteLength
        const found = new Uint8Array(file).subarray(at, at + length)
        bytesOf(into).set(found)
        return found.length
      },
      write: (from: ArrayBufferView, { at }: Place) => {
        if (this.#isCutShort('write')) return NO_ROOM
        file.resize(Math.max(file.byteLength, at + from.byteLength))
        new Uint8Array(file).set(bytesOf(from), at)
        return from.byteLength
      },
      flush: () => void this.#isCutShort('flush'),
      truncate: (size: number) => file.resize(size),
      getSize: () => file.byteLength,
      close: () => undefined,
    }
    return { kind: 'file', createSyncAccessHandle: async () => handle }
  }
}
