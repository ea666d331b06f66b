import { useEffect } from 'react'
import { replace } from '@/core/navigation'
import { ROUTES } from '@/core/tables/routes'

const leadBack = () => replace(ROUTES.AppUsage)

/** Stands where the home screen will be, until the terms of use were accepted. */
export function BackToTerms() {
  useEffect(leadBack, [])
  return null
}
