import { AxiosError } from 'axios'
import { settings } from '@/platform/settings'
import { blobToBase64, blobToText } from '@/core/helpers/uploadDocuments'
import { GET_FILE_TIMEOUT } from '@/core/tables/timeouts'
import { client, toReply } from './client'
import { DeviceInfoService } from './deviceInfoService'
import { errorHandling } from './failures'
import type { RequestOptions } from './types'

/** A downloaded file, as base64 text. */
export type DownloadedFile = { status: number; data: string }

type FileRequest = {
  /** The path on the gateway. */
  url: string
  httpOptions?: RequestOptions
  /** Sends a GET request without a body. The default is POST. */
  isGetMethod?: boolean
  body?: object
  /** The access token of a logged-in customer. */
  zolvaToken?: string
  /** Adds the device data to the body. Default: true. */
  addDeviceInfoParams?: boolean
}

/**
 * Downloads a file from the gateway as base64 text. Returns false if the file is empty. If the download fails, returns
 * the error, and shows an alert unless `httpOptions` prevent it. Never rejects.
 */
export async function getFileRequest(request: FileRequest): Promise<DownloadedFile | false | Error> {
  const { url, httpOptions, isGetMethod, body, zolvaToken, addDeviceInfoParams = true } = request
  try {
    const reply = await client.request<Blob>({
      method: isGetMethod ? 'GET' : 'POST',
      url: settings.host + url,
      headers: zolvaToken ? { Authorization: `Bearer ${zolvaToken}` } : {},
      timeout: httpOptions?.timeoutInMs || GET_FILE_TIMEOUT,
      responseType: 'blob',
      data: isGetMethod
        ? undefined
        : {
            ...body,
            submitTime: new Date().toISOString(),
            ...(addDeviceInfoParams && (await DeviceInfoService().getDeviceInfo())),
          },
    })
    if (!reply.data?.size) return false
    const address = await blobToBase64(reply.data)
    if (address === null) throw new Error('UNREADABLE_FILE')
    return { status: reply.status, data: address.slice(address.indexOf(',') + 1) }
  } catch (failure) {
    void errorHandling(
      failure instanceof AxiosError && failure.response ? await toReadableReply(failure.response) : undefined,
      httpOptions?.silent,
      false,
      zolvaToken,
    )
    return failure as Error
  }
}

/** Reads the body of a refused download. It is text, but arrives as a blob like the file would. */
async function toReadableReply(response: NonNullable<AxiosError<Blob>['response']>) {
  return toReply({ ...response, data: ((await blobToText(response.data)) ?? '') as never })
}

/** Like `getFileRequest`, but takes the request options as `options`. */
export const getFile = ({ options, ...request }: Omit<FileRequest, 'httpOptions'> & { options?: RequestOptions }) =>
  getFileRequest({ ...request, httpOptions: options })
