using Engine;

/// <summary>One template or scene in the real window, to be touched.</summary>
static class ShowNow
{
    public static int Run(string name)
    {
        Log.written += static (level, text) => Console.Error.WriteLine($"{level}: {text}");
        Window.Open(name);
        Stage.ShowInWindow();
        Shot.Show(name);
        Window.Run();
        return 0;
    }
}
