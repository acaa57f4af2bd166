/*
 * Offers one field and one button for marking people present at the door, and lists what came of
 * the marks below. Enter and the button both end in take, which hands the code to useDoor; that
 * hook also supplies the lines to show. A refused line is drawn as danger wherever it stands,
 * otherwise the first stands out and the later ones are quiet.
 */
import { useRef, useState } from 'react'
import { type TextInputInstance, View } from 'react-native'
import { useMayDo } from '#/desks/kit/useMaySend'
import { tr } from '#/i18n/tr'
import { Btn } from '#/ui/doc/Btn'
import { Card } from '#/ui/doc/Card'
import { Input } from '#/ui/doc/Input'
import { Words } from '#/ui/Words'
import { useDoor } from './useDoor'

/** Where a card reader types into, or somebody who reads the number out. */
export function DoorCard() {
  const [typed, setTyped] = useState('')
  const field = useRef<TextInputInstance>(null)
  const { seen, mark } = useDoor()
  const mayMark = useMayDo('POST /member-desk/attendance/scan')
  const take = (code: string) => {
    mark(code)
    setTyped('')
    // Pressing the button can move the focus away, and the next scan would then type into nothing.
    field.current?.focus()
  }
  // Stands below the hooks, so their order stays the same whether or not marking is allowed.
  if (!mayMark) return null
  return (
    <Card gap={8}>
      <Input
        ref={field}
        placeholder={tr('Member no. or card (scan or type)')}
        autoCapitalize="characters"
        value={typed}
        onChangeText={setTyped}
        // A reader's last letters may not have been drawn yet when its Enter comes.
        onSubmitEditing={({ nativeEvent }) => take(nativeEvent.text)}
        submitBehavior="submit"
        blurOnSubmit={false}
      />
      <Btn label={tr('Mark present')} disabled={typed.trim() === ''} onPress={() => take(typed)} />
      <View role="status" style={{ gap: 4 }}>
        {seen.map(({ key, text, isRefused }, at) => (
          <Words key={key} tone={isRefused ? 'danger' : at === 0 ? 'success' : 'quiet'}>
            {text}
          </Words>
        ))}
      </View>
    </Card>
  )
}
