import { type ComponentProps, Fragment } from 'react'
import { Choices } from './Choices'
import { DatePick } from './DatePick'
import type { TextKind } from './rules/fields'
import type { Fields } from './rules/form'
import { TextBox } from './TextBox'
import type { Box, BoxSource } from './boxOf'

interface Drawable {
  kind: TextKind | 'day' | 'choice'
}

type PlainIn<Of extends Fields> = {
  [Name in keyof Of & string]: Of[Name] extends Drawable ? Name : never
}[keyof Of & string]

interface BoxesProps<Of extends Fields> {
  /** A form, or one of its rows. */
  of: BoxSource<Of>
  names: readonly PlainIn<Of>[]
}

/** Some boxes of a form, one under the other, each as its field says. */
export const Boxes = <Of extends Fields>({ of: form, names }: BoxesProps<Of>) =>
  names.map((name) => <Fragment key={name}>{drawn(form.of(name))}</Fragment>)

function drawn(box: Box<Fields[string]>) {
  // The names are those of fields of these kinds alone.
  switch (box.field.kind as Drawable['kind']) {
    case 'day':
      return <DatePick {...(box as unknown as ComponentProps<typeof DatePick>)} />
    case 'choice':
      return <Choices {...(box as unknown as ComponentProps<typeof Choices<string>>)} />
    default:
      return <TextBox {...(box as unknown as ComponentProps<typeof TextBox>)} />
  }
}
