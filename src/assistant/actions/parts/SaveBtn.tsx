import { type ComponentProps, useContext, useEffect } from 'react'
import { Btn } from '#/ui/doc/Btn'
import { InCard } from './CardMemory'

/** The button that saves a card: whoever says "save it" is told its name. */
export function SaveBtn(props: ComponentProps<typeof Btn>) {
  const card = useContext(InCard)
  const { label } = props
  useEffect(() => {
    card.show(label)
    return () => card.show(null)
  }, [card, label])
  return <Btn {...props} />
}
