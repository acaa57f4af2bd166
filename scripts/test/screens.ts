import { cleanup } from '@testing-library/react'
import { afterEach, expect } from 'vitest'

// A phone refuses text outside a Text element, a browser draws it: only a test can find it here.
function strayTexts(root: ParentNode): string[] {
  const strays: string[] = []
  for (const box of root.querySelectorAll('div')) {
    // react-native-web draws a Text as a div that breaks its lines; every other div is a View.
    if (box.closest('[dir="auto"]')) continue
    for (const child of box.childNodes) {
      if (child.nodeType === 3 && child.textContent) strays.push(child.textContent)
    }
  }
  return strays
}

afterEach(() => {
  const strays = strayTexts(document.body)
  cleanup()
  expect(strays, 'texts directly inside a View').toEqual([])
})
