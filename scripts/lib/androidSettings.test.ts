import { fileURLToPath } from 'node:url'
import { expect, test } from 'vitest'
import { settingsProblem } from './androidSettings'

const SHOP = {
  EXPO_PUBLIC_API_ORIGIN: 'https://till.example',
  TILL_UPDATES_URL: 'https://updates.till.example/manifest',
  EXPO_PUBLIC_DOWNLOAD_DOMAIN: 'till.example',
  EXPO_PUBLIC_SITE_URL: 'https://till.example',
  EXPO_PUBLIC_SUPPORT_EMAIL: 'help@till.example',
  TILL_KEY_FILE: fileURLToPath(import.meta.url),
  TILL_KEY_ALIAS: 'till',
  TILL_KEY_PASSWORD: 'secret',
}

test('no build for shops is made that could not be updated, or leads to nobody', () => {
  expect(settingsProblem(SHOP, false)).toBeNull()
  for (const name of Object.keys(SHOP)) {
    expect(settingsProblem({ ...SHOP, [name]: '' }, false)).toContain(name)
  }
  const inTheClear = { ...SHOP, TILL_UPDATES_URL: 'http://updates.till.example' }
  expect(settingsProblem(inTheClear, false)).toContain('TILL_UPDATES_URL')
  const onThisDesk = { EXPO_PUBLIC_API_ORIGIN: 'http://192.168.1.4:8100' }
  expect(settingsProblem(onThisDesk, true)).toBeNull()
})
