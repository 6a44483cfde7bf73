/*
 * Makes one random move on whatever can be touched now. Touch weighs the reachable things, picks
 * one, and lets its kind and the dice decide between typing, dragging, hammering, two taps at once
 * and a plain tap. The branches are tried in that order, and the first that fits ends the move.
 * Each move is noted with Did before it is played, so that a finding can list the steps that led
 * to it. The counts in touched last from call to call and steer the choice towards what is new.
 */
using System.Numerics;

namespace Journeys;

partial class Monkey
{
    void Touch(int dice)
    {
        var all = Sight.Reachable();
        if (all.Count == 0)
        {
            player.Play(0.5f);
            return;
        }
        var where = Sight.Where();
        // The same things lie everywhere, or many times in a list.
        string Key((Widget what, Vector2 place, bool drags) thing) =>
            $"{(thing.what is PushButton ? where : "")} "
                + $"{thing.what.GetType().Name}:{thing.what.name}:{thing.what.sceneObject.parent?.name}";
        var same = all.GroupBy(Key).ToDictionary(static group => group.Key, static group => group.Count());
        // A push button weighs three times as much, and weight falls with earlier touches and with
        // equals in sight. A button touched twice and standing alone gets 3 / 3 / 1 = 1; an
        // untouched list entry with three equals gets 1 / 1 / 4 = 0.25.
        var weights =
            all.ConvertAll(thing => (thing.what is PushButton ? 3 : 1) / (1f + touched.GetValueOrDefault(Key(thing))) / same[Key(thing)]);
        // Walks along the weights until pick is used up. The bound in the loop keeps the last
        // index valid when rounding leaves a remainder.
        var pick = random.NextSingle() * weights.Sum();
        var index = 0;
        while (index < all.Count - 1 && (pick -= weights[index]) > 0) index++;
        var (what, place, drags) = all[index];
        var key = Key(all[index]);
        touched[key] = touched.GetValueOrDefault(key) + 1;
        taps++;
        if (what is InputField || what.sceneObject.Get<InputField>() != null)
        {
            var text = words[random.Next(words.Length)];
            Did($"type '{text}' into {Sight.NameOf(what)}");
            player.Tap(place);
            player.Type(text);
            return;
        }
        // Things made for dragging are dragged on even dice; above 96 anything is, even what
        // doesn't expect it.
        if (drags && dice % 2 == 0 || dice > 96)
        {
            var to = random.Next(2) == 0 ? all[random.Next(all.Count)].place
                : new(random.Next(Device.screen.width), random.Next(Device.screen.height));
            Did($"drag {Sight.NameOf(what)} from {place.X:0},{place.Y:0} to {to.X:0},{to.Y:0}");
            player.Drag(place, to, random.Next(1, 9));
            return;
        }
        if (dice is > 86 and < 94)
        {
            var times = random.Next(2, 7);
            // The first of these taps was counted above.
            taps += times - 1;
            Did($"tap {times}x {Sight.NameOf(what)} {place.X:0},{place.Y:0}");
            // Remembered before the taps, so that only requests sent since then are searched for
            // doubles.
            var asked = player.line.requests.Count;
            for (var i = 0; i < times; i++)
            {
                player.Tap(place);
                if (random.Next(2) == 0) player.Play(0.1f);
            }
            player.Play(0.5f);
            // One wish, one request; but some buttons are there to be hammered on, and what gets lost is asked for again.
            if (player.line.requests.Count > asked && !isLineBad)
                foreach (var twice in player.line.requests.Skip(asked).Where(Expected.IsAskedOnce).GroupBy(static text => text)
                    .Where(static same => same.Count() > 1))
                    Tell($"asked {twice.Count()} times by {times} taps on {where} {what.GetType().Name}: {Sight.First(twice.Key)}");
            return;
        }
        if (dice is 94 or 95 && all.Count > 1)
        {
            var (other, there, _) = all[random.Next(all.Count)];
            taps++;
            Did($"tap {Sight.NameOf(what)} {place.X:0},{place.Y:0} and at once {Sight.NameOf(other)} {there.X:0},{there.Y:0}");
            // All four events are queued before a frame is played, so the second tap arrives
            // before the game could react to the first.
            Input.Add(new(InputKind.Down, place));
            Input.Add(new(InputKind.Up, place));
            Input.Add(new(InputKind.Down, there));
            Input.Add(new(InputKind.Up, there));
            player.Play(0.04f);
            return;
        }
        Did($"tap {Sight.NameOf(what)} {place.X:0},{place.Y:0}");
        player.Tap(place);
    }
}
