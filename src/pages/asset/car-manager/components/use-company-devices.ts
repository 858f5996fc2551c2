import { computed } from 'vue'
import { fetchEnterpriseDetail } from '@/api/main'
import { useRecord } from '@/hooks/use-record'

/** Which devices the company fits to its cars; none until the server has said so. */
export function useCompanyDevices(company = useRecord(() => fetchEnterpriseDetail())) {
  return computed(() => ({
    box: Number(company.record?.config?.tboxEnabled) === 1,
    etc: Number(company.record?.config?.pmtqEtcEnabled) === 1,
  }))
}

export type CompanyDevices = ReturnType<typeof useCompanyDevices>['value']
