import { useState } from 'react'
import { tr } from '#/i18n/tr'
import { alert } from '#/platform/alert'
import { Btn } from '#/ui/doc/Btn'
import { Card } from '#/ui/doc/Card'
import { Input } from '#/ui/doc/Input'
import { useReaderCodes } from '#/ui/reader/useReaderCodes'
import { readScan } from '../rules/lrScan'

interface ParcelCodeProps {
  /** A reader's codes are taken at any time. */
  isShown: boolean
  onOpen: (id: string) => void
  /** For what may be a number: the list looks for it. */
  onSearch: (number: string) => void
}

/** Opens a receipt from the code on one of its parcels, typed, pasted or read by a reader. */
export function ParcelCode({ isShown, onOpen, onSearch }: ParcelCodeProps) {
  const [code, setCode] = useState('')
  const take = (text: string) => {
    const read = readScan(text)
    if (!read) return alert(tr('No lorry receipt found for that code'))
    setCode('')
    if ('id' in read) onOpen(read.id)
    else onSearch(read.number)
  }
  useReaderCodes(take)
  if (!isShown) return null
  return (
    <Card gap={8}>
      <Input
        placeholder={tr('Paste the code from a parcel label, or type the LR number')}
        name={tr('Parcel label or LR number')}
        value={code}
        onChangeText={setCode}
        autoCapitalize="characters"
        maxLength={80}
        onSubmitEditing={() => code.trim() && take(code)}
      />
      <Btn
        kind="ghost"
        label={tr('Open a parcel')}
        disabled={code.trim() === ''}
        onPress={() => take(code)}
      />
    </Card>
  )
}
