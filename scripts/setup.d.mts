/**
 * Gives TypeScript callers the types of the plain JavaScript in `setup.mjs`.
 */
export const root: string
export function installPackages(): void
export function needPort(port: number): Promise<void>
export function findBrowser(): string | undefined
export function installedBrowser(): string | undefined
