namespace Game;

/// <summary>Sponsored sprints: an easy race with gates on the way, which give more from tier to tier.</summary>
static class BonusScene
{
    const float First = 60, Step = 29, GateMiddle = 1.75f;
    /// <summary>Where the gates stand across the road, so that one can just about catch them all.</summary>
    static readonly float[] places = [0, 0, -2.2f, -2.2f, 0, 2.2f, 2.2f, 0, -2.2f, 0, 2.2f, 0];

    [Scene("BonusLevel1")] static IEnumerable<SceneObject> Lemonade() => Build("coast", 12, BonusSprint.all[0]);

    [Scene("BonusLevel2")] static IEnumerable<SceneObject> Bakery() => Build("city", 15, BonusSprint.all[1]);

    [Scene("BonusLevel3")] static IEnumerable<SceneObject> Parade() => Build("valley", 23, BonusSprint.all[2]);

    static List<SceneObject> Build(string landscape, int seed, BonusSprint sprint)
    {
        var collector = new SprintRewardsCollector { gateRewards = sprint.rewards };
        var debriefing =
            Template.Make<DebriefingBonusMinigame>(result => (result.collector, result.finishToDebriefingDelay) = (collector, 2));
        debriefing.Add(collector);
        var scene = RaceScene.Build(landscape, seed, result: debriefing);
        for (var i = 0; i < sprint.gates.Length; i++)
        {
            var gate = Template.Make<Gate>();
            gate.rewardType = sprint.gates[i];
            gate.transform.localPosition = new(places[i % places.Length] - GateMiddle, 0, First + i * Step);
            scene.Add(gate.sceneObject);
        }
        return scene;
    }
}
