namespace Game;

/// <summary>Sponsored sprints: an easy race with gates on the way, which give more from tier to tier.</summary>
static class BonusScene
{
    const float First = 60, Step = 29, GateMiddle = 1.75f;
    /// <summary>Where the gates stand across the road, so that one can just about catch them all.</summary>
    static readonly float[] places = [0, 0, -2.2f, -2.2f, 0, 2.2f, 2.2f, 0, -2.2f, 0, 2.2f, 0];

    [Scene("BonusLevel1")] static IEnumerable<SceneObject> Lemonade() => Build("coast", 12,
        [new(ResourceType.gold, 80, 10), new(ResourceType.energy, 2, 6), new(ResourceType.gems, 1, 20)], "ggegggeggegm");

    [Scene("BonusLevel2")] static IEnumerable<SceneObject> Bakery() => Build("city", 15,
        [new(ResourceType.gold, 150, 10), new(ResourceType.tier_upgraders, 1, 8), new(ResourceType.gems, 2, 20)], "ggtgmggtggmt");

    [Scene("BonusLevel3")] static IEnumerable<SceneObject> Parade() => Build("valley", 23,
        [new(ResourceType.gold, 300, 10), new(ResourceType.tier_upgraders, 2, 8), new(ResourceType.gems, 3, 20)], "ggmggtggmggt");

    /// <param name="gates">A letter for each: gold, energy, tier upgraders, gems (m).</param>
    static List<SceneObject> Build(string landscape, int seed, List<RewardDefinition> rewards, string gates)
    {
        var collector = new SprintRewardsCollector { rewardDefinitions = rewards };
        var debriefing = Template.Make<DebriefingBonusMinigame>(result => (result.collector, result.finishToDebriefingDelay) = (collector, 2));
        debriefing.Add(collector);
        var scene = RaceScene.Build(landscape, seed, result: debriefing);
        for (var i = 0; i < gates.Length; i++)
        {
            var gate = Template.Make<Gate>();
            gate.rewardType = gates[i] switch { 'g' => ResourceType.gold, 'e' => ResourceType.energy, 't' => ResourceType.tier_upgraders, _ => ResourceType.gems };
            gate.transform.localPosition = new(places[i % places.Length] - GateMiddle, 0, First + i * Step);
            scene.Add(gate.sceneObject);
        }
        return scene;
    }
}
