namespace Engine;
public class InputField : Selectable { internal void Type(string t){} internal void Press(Key k){} internal void FocusChanged(bool on){} }
