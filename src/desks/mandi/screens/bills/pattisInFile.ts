import { type KeptCopy, keptCopy } from '#/store/keptCopy'

/** Numbers of the pattis in the last file for the bank. The phone alone knows them, so nobody is asked. */
export const pattisInFile: KeptCopy<readonly string[]> = keptCopy({
  key: 'mandi_payout_file',
  ask: () => pattisInFile.kept(),
  clean: (value) =>
    Array.isArray(value) ? value.filter((number) => typeof number === 'string') : null,
})
