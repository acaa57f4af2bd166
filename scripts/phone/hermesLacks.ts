/**
 * What Node has and Hermes, the engine of phones, has not. Shorten the lists when a new React Native
 * brings a Hermes that has learned something; `scripts/check/engine.ts` refuses the likeliest of them.
 */
const LANGUAGE = `
  Array.fromAsync JSON.isRawJSON JSON.rawJSON Math.f16round RegExp.escape
  Intl.DisplayNames Intl.DurationFormat Intl.ListFormat Intl.Locale Intl.PluralRules
  Intl.RelativeTimeFormat Intl.Segmenter Intl.supportedValuesOf
  Intl.DateTimeFormat.prototype.formatRange Intl.DateTimeFormat.prototype.formatRangeToParts
  Intl.NumberFormat.prototype.formatRange Intl.NumberFormat.prototype.formatRangeToParts`

/** Node's own modules do not work without these. */
const ENGINE = `
  Atomics Float16Array SharedArrayBuffer WebAssembly
  AsyncDisposableStack DisposableStack SuppressedError
  ArrayBuffer.prototype.maxByteLength ArrayBuffer.prototype.resizable ArrayBuffer.prototype.resize
  ArrayBuffer.prototype.transfer ArrayBuffer.prototype.transferToFixedLength
  DataView.prototype.getFloat16 DataView.prototype.setFloat16`

type Owner = Record<string, unknown>

function remove(paths: string): void {
  for (const path of paths.trim().split(/\s+/)) {
    const names = path.split('.')
    const last = names.pop() ?? ''
    const owner = names.reduce<Owner | undefined>(
      (at, name) => at?.[name] as Owner | undefined,
      globalThis as unknown as Owner,
    )
    if (owner) delete owner[last]
  }
}

export const removeFromLanguage = () => remove(LANGUAGE)
export const removeFromEngine = () => remove(ENGINE)

/**
 * Lists are sorted in many places, and who catches the error may log it without its place. So whoever
 * takes one of these methods from a list is told of, and gets what `tell` gives instead.
 */
export function removeListMethods(tell: (error: Error, method: unknown) => unknown): void {
  const withhold = (owner: string, prototype: object, name: string) => {
    const method: unknown = Object.getOwnPropertyDescriptor(prototype, name)?.value
    // Test files that share an engine come here one after the other.
    if (!method) return
    Object.defineProperty(prototype, name, {
      configurable: true,
      get(this: unknown) {
        if (this === prototype) return undefined
        return tell(new TypeError(`Phones have no ${owner}.prototype.${name}`), method)
      },
      // A package may bring its own.
      set(this: object, value: unknown) {
        Object.defineProperty(this, name, { value, configurable: true, writable: true })
      },
    })
  }
  withhold('Array', Array.prototype, 'toSorted')
  const typedArray = Object.getPrototypeOf(Uint8Array.prototype) as object
  for (const name of ['toReversed', 'toSorted', 'with']) withhold('TypedArray', typedArray, name)
}
