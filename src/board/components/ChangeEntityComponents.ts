import { Component } from '../entities/Component';

declare module '../entities/ComponentTypes' {
  interface ComponentTypes {
    changeEntity: ChangeEntityComponent;
    metaTaskChangeEntity: MetaTaskChangeEntityComponent;
  }
}

/** Its entity may turn into another one. */
export class ChangeEntityComponent extends Component {
  static readonly KEY: string = 'changeEntity';
}

/** The entity turns into another type once a meta task is ready. */
export class MetaTaskChangeEntityComponent extends ChangeEntityComponent {
  static override readonly KEY = 'metaTaskChangeEntity';

  readonly taskId: number;
  readonly entityKey: string;

  constructor({ taskId, entityKey }: { taskId: number; entityKey: string }) {
    super();
    this.taskId = taskId;
    this.entityKey = entityKey;
  }
}
