/*
 * Rides one race in fixed steps and saves a picture whenever one is due. Shoot plays the frames;
 * for a picture it sets file and calls Draw, and drawing the window raises drawInterface, which
 * runs Save. The field file is the signal between them: Save does nothing while it is null, and
 * Draw clears it afterwards.
 */
using Engine;
using Game;
using Game.Tests;
using Raylib_cs;

/// <summary>Pictures of a race at even times. Frames between them are played but not drawn.</summary>
sealed class Film(string folder, Pilot pilot, float every, float from, float until, int width)
{
    const float Frame = 1 / 60f;
    string? file;

    public void Shoot(Action start)
    {
        Directory.CreateDirectory(folder);
        Raylib.SetTargetFPS(0);
        Raylib.SetWindowSize(width, width * 16 / 9);
        Device.screen = (width, width * 16 / 9);
        Stage.ShowInWindow();
        Window.drawInterface += Save;
        start();
        while (SprintManager.instance is not { isRacing: true }) Draw();
        var (rider, next, race) = (pilot.Rested(), from, SprintManager.instance);
        for (var time = 0f; time < until && SprintManager.instance == race; time += Frame)
        {
            rider.Play(race, time);
            Loop.Frame(Frame);
            if (time < next) continue;
            next += every;
            file = Path.Combine(folder, $"{time:00.00}.png");
            Draw();
        }
    }

    void Draw()
    {
        // With a file set, Shoot has already played this frame; playing another would make the
        // picture a step late.
        if (file == null) Loop.Frame(Frame);
        Window.DrawFrame();
        file = null;
    }

    void Save()
    {
        if (file == null) return;
        var picture = Raylib.LoadImageFromScreen();
        Raylib.ExportImage(picture, file);
        Raylib.UnloadImage(picture);
    }
}
