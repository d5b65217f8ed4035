import { isRecord } from '#core/data/records';
import { TaskComponent } from '#board/components/TaskComponent';
import type { Asset } from '#engine/assets/Asset';
import { BundleLoadTask } from '#framework/loading/BundleLoadTask';
import { LoadTask } from '#framework/loading/LoadTask';
import { MetaModule } from '#framework/meta-game/MetaModule';
import type { Deliveries, DeliveryRecord } from '../../merge/deliveries/EntityTaskRegistry';

declare module '#framework/meta-game/MetaModules' {
  interface MetaModules {
    deliveryTasks: EntityTaskMetaModule;
  }
}

type Latest = ReturnType<Deliveries['serialize']>;

/** The deliveries of the game, and the latest that the player was given. */
export class EntityTaskMetaModule extends MetaModule implements Deliveries {
  readonly #getDocument: () => unknown;
  readonly #tasks = new Map<string, DeliveryRecord>();
  #latest: Latest = { type: TaskComponent.DEFAULT_TYPE, taskId: 0 };

  /** The document, when it is a list, takes the place of the file. */
  constructor({ getDocument = () => null }: { getDocument?: () => unknown } = {}) {
    super();
    this.#getDocument = getDocument;
  }

  override async init(saved?: unknown): Promise<void> {
    this.setData(isRecord(saved) ? saved : {});
  }

  override serialize(): Latest {
    return this.#latest;
  }

  setData({ type, taskId }: { type?: unknown; taskId?: unknown }): void {
    this.#latest = {
      type: typeof type === 'string' ? type : TaskComponent.DEFAULT_TYPE,
      taskId: Number(taskId) || 0,
    };
    this.emitChange();
  }

  getTask(type: string, id: string | number): DeliveryRecord | null {
    return this.#tasks.get(keyOf(type, id)) ?? null;
  }

  setTasks(records: readonly DeliveryRecord[]): void {
    this.#tasks.clear();
    for (const record of records) this.#tasks.set(keyOf(record.type, record.id), record);
  }

  override async getDataToLoad(): Promise<readonly LoadTask[]> {
    if (this.#tasks.size > 0) return [];
    const document = this.#getDocument();
    if (Array.isArray(document)) {
      this.setTasks(document as DeliveryRecord[]);
      return [];
    }
    const file = new BundleLoadTask('tasks/delivery/tasks', { asFile: true });
    file.on(LoadTask.EVENT_SUBTASKS_REQUEST, (_: unknown, [asset]: readonly Asset[]) => {
      if (asset && 'json' in asset) this.setTasks(asset.json as DeliveryRecord[]);
      return [];
    });
    return [file];
  }
}

const keyOf = (type: string = TaskComponent.DEFAULT_TYPE, id: string | number = ''): string =>
  `${type}:${id}`;
