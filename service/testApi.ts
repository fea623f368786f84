import { QmApi } from '../src/api/QmApi';
import { RestClient } from '../src/api/RestClient';
import { serviceControl } from './control.ts';

/** The app's own client, signed in to a running service: `const api = await signedInApi(service.url)`. */
export async function signedInApi(url: string, login?: string): Promise<QmApi> {
  const { access_token: token } = await serviceControl(url).signIn(login);
  return new QmApi(new RestClient({ address: () => `${url}/v3/`, headers: () => ({ Authorization: `Bearer ${token}` }) }));
}
