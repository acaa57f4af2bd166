/*
 * Draws small screens with react-native-web and checks that `strayTexts` gives back exactly the
 * texts that lie outside a Text, blanks included, and nothing for texts in their places.
 */
import { render } from '@testing-library/react'
import type { ReactElement } from 'react'
import { Pressable, Text, TextInput, View } from 'react-native'
import { expect, it, vi } from 'vitest'
import { strayTexts } from './strayTexts'

/**
 * Its length is 0, and React draws the 0 that `&&` hands back.
 */
const none: string[] = []

it.each<[string, ReactElement, string[]]>([
  ['a 0 in a View', <View>{none.length && <Text>rows</Text>}</View>, ['0']],
  ['a text on a button', <Pressable role="button">{'Save'}</Pressable>, ['Save']],
  ['a blank between two elements', <View> {<Text>a</Text>}</View>, [' ']],
  [
    'texts in their places',
    <View>
      <Text>
        Total <Text>{0}</Text>
      </Text>
      <TextInput defaultValue="12" multiline />
    </View>,
    [],
  ],
])('finds %s', (_name, element, found) => {
  // react-native-web complains of some of them itself.
  vi.spyOn(console, 'error').mockReturnValue()
  // Out of the page, where the check after each test does not look.
  const place = document.implementation.createHTMLDocument().body
  // The walk starts at the body of that separate document, so it meets only this element.
  const { baseElement } = render(element, { container: place, baseElement: place })
  expect(strayTexts(baseElement)).toEqual(found)
})
