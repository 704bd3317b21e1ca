// One engine runs at a time.
[assembly: CollectionBehavior(DisableTestParallelization = true)]
[assembly: TestCaseOrderer("Brambletown.Game.Tests.Share", "Brambletown.Game.Tests")]
