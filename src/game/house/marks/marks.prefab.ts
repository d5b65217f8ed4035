import { definePrefab } from '#engine/scenes/prefabs';
import { has, tree } from '#engine/scenes/tree';
import { ResourcesConfig } from './ResourcesConfig';
import { TaskMarkComponent } from './TaskMarkComponent';

for (const path of [ResourcesConfig.TaskMarkPrefab, ResourcesConfig.SpecialTaskMarkPrefab])
  definePrefab(path, () => tree('task-mark', {}, has(TaskMarkComponent)), ['house']);
