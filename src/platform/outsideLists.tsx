import { Fragment } from 'react'

/** Around a sheet that stands in a list: the lists in it scroll for themselves. A phone's Modal sees to that. */
export const OutsideLists = Fragment
