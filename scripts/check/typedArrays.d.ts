/** Phones have no such method, though the language does: what it gives fits nowhere. */
interface PhonesLackThis {
  /**
   * No ordinary value can be assigned to never, so a typed array does not pass for this type, and
   * the result cannot be used as one either.
   */
  phonesLackThis: never
}

/**
 * Merges with the interface of the same name in the standard library. That works only while this
 * file has no import or export at its top, which would make it a module, and only while the type
 * parameters are the same as there.
 */
interface Int8Array<TArrayBuffer extends ArrayBufferLike> {
  toReversed(): PhonesLackThis
  with(index: number, value: number): PhonesLackThis
}
interface Uint8Array<TArrayBuffer extends ArrayBufferLike> {
  toReversed(): PhonesLackThis
  with(index: number, value: number): PhonesLackThis
}
interface Uint8ClampedArray<TArrayBuffer extends ArrayBufferLike> {
  toReversed(): PhonesLackThis
  with(index: number, value: number): PhonesLackThis
}
interface Int16Array<TArrayBuffer extends ArrayBufferLike> {
  toReversed(): PhonesLackThis
  with(index: number, value: number): PhonesLackThis
}
interface Uint16Array<TArrayBuffer extends ArrayBufferLike> {
  toReversed(): PhonesLackThis
  with(index: number, value: number): PhonesLackThis
}
interface Int32Array<TArrayBuffer extends ArrayBufferLike> {
  toReversed(): PhonesLackThis
  with(index: number, value: number): PhonesLackThis
}
interface Uint32Array<TArrayBuffer extends ArrayBufferLike> {
  toReversed(): PhonesLackThis
  with(index: number, value: number): PhonesLackThis
}
interface Float32Array<TArrayBuffer extends ArrayBufferLike> {
  toReversed(): PhonesLackThis
  with(index: number, value: number): PhonesLackThis
}
interface Float64Array<TArrayBuffer extends ArrayBufferLike> {
  toReversed(): PhonesLackThis
  with(index: number, value: number): PhonesLackThis
}
/**
 * The 64-bit arrays hold bigints, so with() has to take one here: a call with a bigint would not
 * match a number.
 */
interface BigInt64Array<TArrayBuffer extends ArrayBufferLike> {
  toReversed(): PhonesLackThis
  with(index: number, value: bigint): PhonesLackThis
}
interface BigUint64Array<TArrayBuffer extends ArrayBufferLike> {
  toReversed(): PhonesLackThis
  with(index: number, value: bigint): PhonesLackThis
}
