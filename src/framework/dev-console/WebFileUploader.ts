/** The file picker of the browser. */
export const WebFileUploadHelper = {
  /** Resolves with the chosen files, and with none when the picker is closed without a choice. */
  uploadFiles(multiple = true): Promise<readonly File[]> {
    const input = Object.assign(document.createElement('input'), { type: 'file', multiple, hidden: true });
    document.body.append(input);
    return new Promise((resolve) => {
      const finish = () => {
        input.remove();
        resolve([...(input.files ?? [])]);
      };
      input.addEventListener('change', finish);
      input.addEventListener('cancel', finish);
      input.click();
    });
  },
};

/** Lets a tester choose one file of their device. */
export class WebFileUploader {
  async uploadFile(): Promise<File> {
    const [file] = await WebFileUploadHelper.uploadFiles(false);
    if (!file) throw new Error('Not uploaded');
    return file;
  }
}

/** Reads a chosen file as UTF-8 text. */
export class StringFileReader {
  readFile(file: Blob): Promise<string> {
    return file.text();
  }
}
