// The model stands in static instances, of which there is one at a time.
[assembly: CollectionBehavior(DisableTestParallelization = true)]
