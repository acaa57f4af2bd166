import { useState } from 'react'
import { areCodesTaken, giveCode } from '../../platform/readerCodes'
import { NextCode } from './NextCode'

/** Has the focus while a sheet lies over the screen; nothing where nobody wants codes. */
export function ReaderField() {
  const [isWanted] = useState(areCodesTaken)
  return isWanted && <NextCode onCode={giveCode} />
}
