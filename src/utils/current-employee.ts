import { fmxLoginFindUserInfo } from '@/api/login'

/** Who is signed in, for the fields that name who handed a car over. Nobody when the server can't be asked. */
export async function getCurrentEmployee() {
  const answer = await fmxLoginFindUserInfo().catch(() => undefined)
  if (!answer?.result) return undefined
  const { employeeId, realname } = answer.result
  return { employeeId, employeeName: realname }
}
