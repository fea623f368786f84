// Looks that were chosen for the next letters. They are lost when the keyboard writes the word before them once more.
export const looks = `
  let chosen = [];
  function choose(command, value) {
    run(command, value);
    const { isCollapsed, anchorNode: node, anchorOffset: offset } = getSelection();
    if (isCollapsed) chosen = [...chosen.filter((one) => one.command !== command), { node, offset, command, value, isOn: document.queryCommandState(command) }];
  }

  function chooseAgain() {
    if (!getSelection().isCollapsed) return;
    for (const { command, value, isOn } of chosen.filter(isCursorAt)) if (value || document.queryCommandState(command) !== isOn) choose(command, value);
    chosen = [];
  }
`;
