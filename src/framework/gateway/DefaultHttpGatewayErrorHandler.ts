import { type HttpClientError, HttpClientRequestError } from '#core/http/HttpClientRequestError';
import type { ActionManager } from '../actions/ActionManager';
import type { ActionFor } from '../actions/ActionNames';
import type { ServiceGateway, ServiceGatewayErrorHandler } from './ServiceGateway';

type ErrorAction = ActionFor<{ gateway: ServiceGateway }>;

export interface DefaultHttpGatewayErrorHandlerOptions {
  readonly actionManager: Pick<ActionManager, 'call'>;
  /** For every error that the map does not name. */
  readonly defaultAction: ErrorAction;
  readonly errorToActionMap?: Readonly<Partial<Record<HttpClientError, ErrorAction>>>;
}

/** Runs the action for an error, which usually opens a window. The action may resume the gateway. */
export class DefaultHttpGatewayErrorHandler implements ServiceGatewayErrorHandler {
  constructor(private readonly options: DefaultHttpGatewayErrorHandlerOptions) {}

  async handle(gateway: ServiceGateway, error: unknown): Promise<void> {
    const { actionManager, defaultAction, errorToActionMap } = this.options;
    const type = error instanceof HttpClientRequestError ? error.type : null;
    const action = (type && errorToActionMap?.[type]) ?? defaultAction;
    await actionManager.call(action, { gateway });
  }
}
