import { createContext, type ReactElement, type ReactNode, useContext } from 'react'
import { View } from 'react-native'
import { tr, trf } from '#/i18n/tr'
import { Btn } from '#/ui/doc/Btn'
import { BtnRow } from '#/ui/doc/BtnRow'
import { Card } from '#/ui/doc/Card'
import { FormTop } from '#/ui/form/FormTop'
import { PickRow } from '#/ui/signin/PickRow'
import { Body } from '#/ui/page/Body'
import { Head } from './Head'

interface Picking {
  picked: readonly { id: string }[]
  toggle: (item: never) => void
  canAdd: (item: never, picked: never) => boolean
}

/** Which entry's form is open, and what is picked; the register says so. */
export const OpenForms = createContext<{
  openId: string | null
  toggle: (id: string) => void
  picks: Picking | null
}>({ openId: null, toggle: () => undefined, picks: null })

interface EntryProps {
  /** What was written on it stands there by itself: a note or a reason is typed to be read again. */
  item: { id: string; notes?: string | null | undefined; cancelReason?: string | null | undefined }
  /** What it is known by. */
  name: string
  what: string
  /** Its facts, as `KV`s. */
  children?: ReactNode
  /** Opens under the facts, one at a time; nothing for what cannot be changed any more. */
  form?: ReactElement | false | null
  /** Another word for the button that opens the form than "Update". */
  label?: string
  /** What else can be done with it, beside that button. */
  more?: ReactNode
}

/** One record of a register, with its form. */
export function Entry({
  item,
  name,
  what,
  children,
  form,
  label = tr('Update'),
  more,
}: EntryProps) {
  const { openId, toggle, picks } = useContext(OpenForms)
  const isOpen = openId === item.id
  const head = <Head name={name} what={what} />
  const canChange = Boolean(form) && picks === null
  const isPicked = picks?.picked.some(({ id }) => id === item.id) ?? false
  return (
    <Card gap={4} label={name}>
      {picks ? (
        <PickRow
          on={isPicked}
          label={name}
          disabled={!isPicked && !picks.canAdd(item as never, picks.picked as never)}
          onToggle={() => picks.toggle(item as never)}
        >
          {head}
        </PickRow>
      ) : (
        head
      )}
      {children}
      {item.notes ? <Body dim>{item.notes}</Body> : null}
      {item.cancelReason ? <Body dim>{trf('Cancelled: {0}', item.cancelReason)}</Body> : null}
      {canChange && (
        <BtnRow>
          <View style={{ flex: 1 }}>
            <Btn
              kind="ghost"
              label={isOpen ? tr('Close') : label}
              onPress={() => toggle(item.id)}
            />
          </View>
          {more ? <View style={{ flex: 1 }}>{more}</View> : null}
        </BtnRow>
      )}
      {isOpen && canChange && <FormTop>{form}</FormTop>}
    </Card>
  )
}
