namespace Game;

/// <summary>
/// A number that counts to a new value in a few steps and hops as it arrives. As a plate it can have an icon and a ground.
/// </summary>
public class ChangingNumber : Plate
{
    const float StepSeconds = 0.12f, StepHop = 0.05f, LastHop = 0.12f;

    public readonly Animator animator;
    /// <summary>How the number is written.</summary>
    public string formatting = "N0";
    /// <summary>The most steps of one change.</summary>
    public int maxChanges = 5;
    public float animationSpeed = 1;
    public string prefix = "", suffix = "";
    int currentNumber, targetNumber, step = 1, changesLeft;
    bool isInitialized;
    Action<ChangingNumber>? finished;

    public ChangingNumber() : this(Lettering.Number) { }

    public ChangingNumber(TextStyle style)
    {
        this.style = style;
        autoSize = true;
        animator = new Animator()
            .On("Change", StepSeconds, t => scale = 1 + (changesLeft > 0 ? StepHop : LastHop) * Ease.Hop(t), EventAnimationEnd)
            .At(StepSeconds / 2, EventSingleChangeDone);
        Add(animator);
    }

    public int number => currentNumber;

    public void SetNumber(int number)
    {
        isInitialized = true;
        currentNumber = number;
        text = prefix + number.ToString(formatting) + suffix;
    }

    public void SetNumber(int number, string prefix, string suffix)
    {
        (this.prefix, this.suffix) = (prefix, suffix);
        SetNumber(number);
    }

    public void SetPrefixSuffix(string prefix, string suffix) => SetNumber(currentNumber, prefix, suffix);

    public void AddToNumber(int addend) => ChangeNumber(currentNumber + addend);
    public void AddToNumber(int addend, int maxChanges, float animationSpeed) =>
        ChangeNumber(currentNumber + addend, maxChanges, animationSpeed, prefix, suffix);

    public void ChangeSingleSlow(int targetNumber, Action<ChangingNumber>? finished = null) =>
        ChangeNumber(targetNumber, 1, 1, prefix, suffix, finished);

    public void ChangeNumber(int targetNumber, Action<ChangingNumber>? finished = null) =>
        ChangeNumber(targetNumber, maxChanges, animationSpeed, prefix, suffix, finished);

    public void ChangeNumber(int targetNumber, string prefix, string suffix, Action<ChangingNumber>? finished = null) =>
        ChangeNumber(targetNumber, maxChanges, animationSpeed, prefix, suffix, finished);

    /// <summary>A change to the number that is shown already does nothing, and tells nobody.</summary>
    public void ChangeNumber(
        int targetNumber, int maxChanges, float animationSpeed, string prefix, string suffix, Action<ChangingNumber>? finished = null)
    {
        if (!isInitialized) SetNumber(0);
        (this.targetNumber, this.prefix, this.suffix, this.finished) = (targetNumber, prefix, suffix, finished);
        this.animationSpeed = animator.speed = animationSpeed;
        var difference = targetNumber - currentNumber;
        if (difference == 0) return;
        changesLeft = Math.Clamp(maxChanges, 1, Math.Abs(difference));
        step = difference / changesLeft;
        // A step that is under way goes on with the new numbers.
        if (!animator.IsPlaying("Change")) animator.SetTrigger("Change");
    }

    /// <summary>In the middle of a step: the digits change.</summary>
    public void EventSingleChangeDone()
    {
        if (changesLeft < 1) return;
        SetNumber(changesLeft == 1 ? targetNumber : currentNumber + step);
        changesLeft--;
    }

    public void EventAnimationEnd()
    {
        if (changesLeft > 0) animator.SetTrigger("Change");
        else finished?.Invoke(this);
    }
}
